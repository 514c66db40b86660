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
        // Otherwise it would be freed behind our back when the sound device goes.
        SDL3.SDL_SetBooleanProperty(SDL3.SDL_GetAudioStreamProperties(converter), SDL3.SDL_PROP_AUDIOSTREAM_AUTO_CLEANUP_BOOLEAN, false);
    }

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

    public void Dispose()
    {
        reader.Dispose();
        SDL3.SDL_DestroyAudioStream(converter);
        converter = null;
    }

    /// <summary>The decoder's own seeking misses by a part of a block; reading up to the place is exact and quick enough.</summary>
    public void Skip(long frames)
    {
        short[] unheard = new short[Math.Min(frames, FramesAtOnce) * 2];
        while (frames > 0 && Read(unheard.AsSpan(0, (int)Math.Min(frames * 2, unheard.Length))) is > 0 and int read)
            frames -= read;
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
}
