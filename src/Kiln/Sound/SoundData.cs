namespace Kiln;

/// <summary>A whole sound, decoded: every play of it begins at once.</summary>
public sealed class SoundData
{
    private const int LongestSeconds = 1800;

    internal SoundData(SoundFile? file, short[] samples, int loopStart, int loopEnd)
    {
        File = file;
        Samples = samples;
        LoopStart = loopStart;
        LoopEnd = loopEnd;
    }

    /// <summary>A sound made in memory: two channels, frame by frame, at <see cref="Mixer.Rate"/>.</summary>
    public SoundData(short[] samples) : this(null, samples, 0, samples.Length / 2) { }

    /// <summary>Where it came from; null for a sound made in memory.</summary>
    public SoundFile? File { get; }

    public int Frames => Samples.Length / 2;

    internal short[] Samples { get; }

    internal int LoopStart { get; }

    internal int LoopEnd { get; }

    /// <summary>Decodes the file; this takes a moment, so a song is loaded on a worker thread.</summary>
    /// <exception cref="InvalidDataException">Part of it is missing or broken; the message names it.</exception>
    public static SoundData Load(SoundFile file)
    {
        if (file.Seconds > LongestSeconds)
            throw new InvalidDataException($"'{file.Name}' claims to last {file.Seconds:0} seconds");
        using SoundDecoder decoder = new(file);
        short[] samples = new short[decoder.Frames * 2];
        int frames = decoder.Read(samples);
        // Another sample rate may end a few frames early by rounding; a broken page loses hundreds.
        if (frames < decoder.Frames - 32)
            throw new InvalidDataException($"'{file.Name}' is broken: only {(double)frames / Mixer.Rate:0.0} of {file.Seconds:0.0} seconds can be read");
        return new(file, samples, (int)decoder.LoopStart, (int)decoder.LoopEnd);
    }
}
