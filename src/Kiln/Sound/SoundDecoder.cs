using NVorbis;
using SDL;

namespace Kiln;

/// <summary>Reads a sound file in the form that the mixer takes: two channels of 16 bits at <see cref="Mixer.Rate"/>.</summary>
internal sealed unsafe class SoundDecoder : IDisposable
{
    private const int FramesAtOnce = 2048;

    private readonly SoundFile file;
    private readonly VorbisReader reader;
    private readonly float[] decoded;
    private SDL_AudioStream* converter;
    private long framesLeft;
    private bool isFlushed;

    public SoundDecoder(SoundFile file)
    {
        this.file = file;
        try
        {
            reader = new VorbisReader(file.Open(), closeOnDispose: true);
        }
        catch (Exception fault) when (fault is not IOException)
        {
            throw Broken(fault);
        }
        decoded = new float[FramesAtOnce * file.Channels];
        framesLeft = file.SampleFrames;

        SDL_AudioSpec from = new() { format = SDL3.SDL_AUDIO_F32, channels = file.Channels, freq = file.SampleRate };
        SDL_AudioSpec to = new() { format = SDL3.SDL_AUDIO_S16, channels = 2, freq = Mixer.Rate };
        converter = SDL3.SDL_CreateAudioStream(&from, &to);

        Frames = ToMixer(file.SampleFrames);
        LoopStart = Math.Clamp(ToMixer(Tag("LOOPSTART") ?? 0), 0, Frames);
        LoopEnd = ToMixer(Tag("LOOPEND") ?? Tag("LOOPSTART") + Tag("LOOPLENGTH") ?? file.SampleFrames);
        if (LoopEnd <= LoopStart || LoopEnd > Frames)
            LoopEnd = Frames;
    }

    /// <summary>Length in frames of the mixer, like all positions here.</summary>
    public long Frames { get; }

    /// <summary>Where a loop goes on: the file's tag LOOPSTART, else the start.</summary>
    public long LoopStart { get; }

    /// <summary>Where a loop turns back: the tag LOOPEND, or LOOPLENGTH after the start, else the end.</summary>
    public long LoopEnd { get; }

    /// <summary>Fills the span with frames of two samples each, unless the sound ends before.</summary>
    /// <returns>The number of frames.</returns>
    public int Read(Span<short> samples)
    {
        int filled = 0;
        fixed (short* to = samples)
            while (filled < samples.Length)
            {
                int got = SDL3.SDL_GetAudioStreamData(converter, (nint)(to + filled), (samples.Length - filled) * sizeof(short)) / sizeof(short);
                if (got > 0)
                    filled += got;
                else if (isFlushed || !DecodeMore())
                    break;
            }
        return filled / 2;
    }

    public void Seek(long frame)
    {
        long source = Math.Clamp(frame * file.SampleRate / Mixer.Rate, 0, file.SampleFrames);
        try
        {
            reader.SeekTo(source);
        }
        catch (Exception fault) when (fault is not IOException)
        {
            throw Broken(fault);
        }
        framesLeft = file.SampleFrames - source;
        SDL3.SDL_ClearAudioStream(converter);
        isFlushed = false;
    }

    public void Dispose()
    {
        reader.Dispose();
        SDL3.SDL_DestroyAudioStream(converter);
        converter = null;
    }

    private bool DecodeMore()
    {
        // The last page says where the sound ends; what the last block holds beyond that is padding.
        int wanted = (int)Math.Min(framesLeft, FramesAtOnce) * file.Channels, got;
        try
        {
            got = wanted == 0 ? 0 : reader.ReadSamples(decoded, 0, wanted);
        }
        catch (Exception fault) when (fault is not IOException)
        {
            throw Broken(fault);
        }
        if (got == 0)
        {
            isFlushed = true;
            return SDL3.SDL_FlushAudioStream(converter);
        }
        framesLeft -= got / file.Channels;
        fixed (float* from = decoded)
            return SDL3.SDL_PutAudioStreamData(converter, (nint)from, got * sizeof(float));
    }

    // The decoder answers damaged data with whatever exception it runs into.
    private InvalidDataException Broken(Exception fault) => new($"'{file.Name}' is broken: {fault.Message}", fault);

    private long ToMixer(long frames) => frames * Mixer.Rate / file.SampleRate;

    private long? Tag(string name) => long.TryParse(reader.Tags.GetTagSingle(name), out long value) ? value : null;
}
