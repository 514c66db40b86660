namespace Kiln;

/// <summary>A whole sound, decoded: every play of it begins at once.</summary>
public sealed class SoundData
{
    private SoundData(SoundFile? file, short[] samples)
    {
        File = file;
        Samples = samples;
    }

    /// <summary>A sound made in memory: left and right, frame by frame, at <see cref="Mixer.Rate"/>.</summary>
    public SoundData(short[] samples) : this(null, samples) { }

    /// <summary>Where it came from; null for a sound made in memory.</summary>
    public SoundFile? File { get; }

    public int Frames => Samples.Length / 2;

    internal short[] Samples { get; }

    /// <summary>Decodes the file; a song takes a moment, so it is loaded on a worker thread.</summary>
    /// <exception cref="InvalidDataException">Part of it is missing or broken; the message names it.</exception>
    public static SoundData Load(SoundFile file)
    {
        using SoundDecoder decoder = new(file);
        short[] samples = new short[file.Frames * 2];
        int frames = decoder.Read(samples);
        // Another sample rate may end a few frames early by rounding; a broken page loses hundreds.
        if (frames < file.Frames - 32)
            throw new InvalidDataException($"'{file.Name}' is broken: only {(double)frames / Mixer.Rate:0.0} of {file.Seconds:0.0} seconds can be read");
        return new(file, samples);
    }
}
