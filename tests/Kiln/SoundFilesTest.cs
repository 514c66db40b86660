/*
 * Checks the decoding of Ogg Vorbis files, both whole through SoundData and piece by piece through
 * SoundStream. The sounds come from SoundSamples, so the expected samples can be computed again
 * and compared. Broken files must be refused with their name when loaded whole, while a stream
 * that breaks during play ends and logs it. A stream needs Feed before Render, because Feed
 * supplies what Render plays.
 */
namespace Lumora.Tests.Kiln;

public class SoundFilesTest : EngineTest
{
    [Theory]
    [InlineData(48000, 2, 12_345)]
    [InlineData(44100, 1, 30_000)]
    [InlineData(32000, 2, 20_001)]
    public void A_file_is_decoded_whole_and_in_place(int rate, int channels, int frames)
    {
        float[] tone = SoundSamples.Tone(frames, rate);
        SoundData data = SoundData.Load(new SoundFile("tone.ogg", SoundSamples.Encode(tone, rate, channels)));
        Assert.Equal((rate, channels, frames), (data.File!.SampleRate, data.File.Channels, data.File.SampleFrames));
        // Data is held at the mixer's rate, with the fraction cut off: 30000 frames at 44100
        // become 32653 at 48000.
        Assert.Equal((long)frames * Mixer.Rate / rate, data.Frames);

        float[] expected = SoundSamples.Tone(data.Frames);
        double error = 0;
        // Vorbis is lossy and the ends are the least exact, so 500 frames on each side are left
        // out. The step of two picks the left side.
        for (int i = 500; i < data.Frames - 500; i++)
            error = Math.Max(error, Math.Abs(data.Samples[i * 2] / 32767.0 - expected[i]));
        Assert.InRange(error, 0, 0.04);
    }

    [Fact]
    public void A_file_that_is_no_sound_cut_off_or_damaged_is_refused_by_name()
    {
        byte[] good = SoundSamples.Encode(SoundSamples.Tone(200_000));
        byte[] damaged = (byte[])good.Clone();
        damaged.AsSpan(damaged.Length / 2, 40).Fill(0xA5);
        byte[] hollow = (byte[])good.Clone();
        hollow.AsSpan(60, 3000).Clear();

        // Even a file that lacks only its last byte counts as cut off.
        foreach (byte[] bytes in new[] { "no sound at all"u8.ToArray(), [], good[..(good.Length / 2)], good[..^1], damaged, hollow })
        {
            InvalidDataException fault = Assert.Throws<InvalidDataException>(() => SoundData.Load(new SoundFile("songs/1001.a.bytes", bytes)));
            // The message carries the file name without its folder.
            Assert.Contains("'1001.a.bytes'", fault.Message);
        }
        Assert.ThrowsAny<IOException>(() => new SoundFile("/nowhere/1001.a.bytes"));
    }

    [Fact]
    public void A_stream_sounds_like_the_whole_file_through_its_loop()
    {
        // Not a multiple of 5000, so the loop's seam falls inside a block, first one frame before
        // the end of the tenth.
        byte[] bytes = SoundSamples.Encode(SoundSamples.Tone(49_999));
        SoundFile file = new("loop.ogg", bytes);
        SoundData whole = SoundData.Load(file);

        Mixer wholeMixer = new(), streamMixer = new();
        wholeMixer.Play(whole, loop: true);
        int id = streamMixer.Open(new SoundStream(file));
        streamMixer.Start(id, loop: true);
        float[] a = new float[2 * 5000], b = new float[2 * 5000];
        for (int i = 0; i < 30; i++)
        {
            streamMixer.Feed();
            wholeMixer.Render(a);
            streamMixer.Render(b);
            Assert.Equal(a, b);
        }
        // 150000 frames are three rounds of 49999 and 3 frames more.
        Assert.Equal(30 * 5000 % 49_999 / 48000.0, streamMixer.Find(id).Seconds, 6);

        wholeMixer.StopAll();
        wholeMixer.Play(whole, seconds: 0.7);
        streamMixer.Seek(id, 0.7);
        streamMixer.Feed();
        wholeMixer.Render(a);
        streamMixer.Render(b);
        // One mixer stops and plays anew while the other seeks, so the start of the block may
        // differ. Only its last 2500 frames are compared.
        Assert.Equal(a[^5000..], b[^5000..]);
    }

    [Fact]
    public void A_stream_that_breaks_off_ends_its_play_and_says_so()
    {
        byte[] bytes = SoundSamples.Encode(SoundSamples.Tone(300_000));
        bytes.AsSpan(bytes.Length / 2, 9000).Clear();
        Mixer mixer = new();
        int id = mixer.Open(new SoundStream(new SoundFile("bgm_main.a.bytes", bytes)));
        mixer.Start(id);
        float[] output = new float[9600];
        // 100 blocks of 4800 frames would outlast the 300000 frames, so the play surely reaches
        // the damaged middle.
        for (int i = 0; i < 100; i++)
        {
            mixer.Feed();
            mixer.Render(output);
        }
        Assert.Equal(PlayState.Gone, mixer.Find(id).State);
        Assert.Contains("'bgm_main.a.bytes'", Assert.Single(Errors));
    }
}
