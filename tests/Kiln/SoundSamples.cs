/*
 * Makes short sounds that can be computed again, so tests can compare decoded or mixed output with
 * what went in. Tone gives one side as floats, which Data turns into stereo samples in memory and
 * Encode into the bytes of an Ogg Vorbis file. Encode sends its packets through an Ogg stream into
 * pages, the three headers first.
 */
using OggVorbisEncoder;

namespace Lumora.Tests.Kiln;

/// <summary>Small sounds made for tests, as samples and as Ogg Vorbis files.</summary>
internal static class SoundSamples
{
    /// <summary>The encoder swallows half of its first long block.</summary>
    private const int EncoderDelay = 1024;

    /// <summary>A soft tone that swells and fades, so that every place in it looks different.</summary>
    public static float[] Tone(int frames, int rate = Mixer.Rate, float level = 0.5f)
    {
        float[] samples = new float[frames];
        for (int i = 0; i < frames; i++)
        {
            float seconds = (float)i / rate;
            // The second factor swings between 0.2 and 1, so the peak never exceeds the level.
            samples[i] = level * MathF.Sin(seconds * 220 * MathF.Tau) * (0.6f + 0.4f * MathF.Sin(seconds * 3.1f * MathF.Tau));
        }
        return samples;
    }

    public static SoundData Data(float[] mono)
    {
        short[] samples = new short[mono.Length * 2];
        // i / 2 gives both sides the same value. Input must lie within -1 and 1 to fit a short.
        for (int i = 0; i < samples.Length; i++)
            samples[i] = (short)(mono[i / 2] * 32767);
        return new SoundData(samples);
    }

    public static byte[] Encode(float[] mono, int rate = Mixer.Rate, int channels = 2)
    {
        // Above 0.5 this encoder spoils sounds whose sides are equal.
        VorbisInfo info = VorbisInfo.InitVariableBitRate(channels, rate, 0.5f);
        OggStream ogg = new(1);
        ogg.PacketIn(HeaderPacketBuilder.BuildInfoPacket(info));
        ogg.PacketIn(HeaderPacketBuilder.BuildCommentsPacket(new Comments()));
        ogg.PacketIn(HeaderPacketBuilder.BuildBooksPacket(info));

        using MemoryStream file = new();
        // Forced, so that the headers end their page and the audio begins on a new one, as Ogg
        // Vorbis demands.
        WritePages(force: true);
        // Silence goes in front for the encoder to swallow, so the tone itself begins at frame 0
        // of the decoded file.
        float[] whole = [.. new float[EncoderDelay], .. mono];
        float[][] data = [.. Enumerable.Repeat(whole, channels)];
        ProcessingState encoder = ProcessingState.Create(info);
        for (int at = 0; at < whole.Length; at += 1024)
        {
            // The last block may be shorter: 12345 + 1024 frames make 13 full blocks and one of
            // 57.
            encoder.WriteData(data, Math.Min(1024, whole.Length - at), at);
            WritePackets();
        }
        // Makes the encoder give out what it still holds, so packets must be collected once more.
        encoder.WriteEndOfStream();
        WritePackets();
        WritePages(force: true);
        return file.ToArray();

        void WritePackets()
        {
            while (!ogg.Finished && encoder.PacketOut(out OggPacket packet))
            {
                ogg.PacketIn(packet);
                WritePages(force: false);
            }
        }

        void WritePages(bool force)
        {
            // Without force only full pages come out; with it, the rest is written as well.
            while (ogg.PageOut(out OggPage page, force))
            {
                file.Write(page.Header, 0, page.Header.Length);
                file.Write(page.Body, 0, page.Body.Length);
            }
        }
    }
}
