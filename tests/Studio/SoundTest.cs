/*
 * Listens to sound as numbers: to tones and rooms rendered on the spot, to a loop encoded in
 * memory, and to the files of the finished build. Files go through Decode, and Listen mixes them
 * into one channel where the side of a sound doesn't matter. SideOf and Answer are the measuring
 * tools, for the balance of left and right and for the strength of one frequency. The tests on
 * finished files need the streaming assets to be filled first.
 */
using NVorbis;

namespace Lumora.Tests.Studio;

using Lumora.Studio;

public sealed class SoundTest : IDisposable
{
    public SoundTest() => seq.seq_open(2, 2, 2);

    public void Dispose() => seq.seq_close();

    private static Stereo Decode(Stream file)
    {
        using VorbisReader reader = new(file, true);
        // The tests turn sample indices into seconds with Stereo.Rate, so a file of another rate
        // must stop here.
        Assert.Equal(Stereo.Rate, reader.SampleRate);
        // TotalSamples counts each moment once, while the reader delivers left and right in turn.
        float[] both = new float[reader.TotalSamples * 2];
        // A call may return fewer samples than asked for. When the buffer is full the request
        // shrinks to 0, which ends the loop.
        for (int read = 0, got; (got = reader.ReadSamples(both, read, Math.Min(8192, both.Length - read))) > 0;)
            read += got;
        Stereo sound = new(both.Length / 2);
        for (int i = 0; i < sound.Length; i++)
            (sound.Left[i], sound.Right[i]) = (both[2 * i], both[2 * i + 1]);
        return sound;
    }

    /// <summary>The mean of both sides.</summary>
    private static float[] Listen(Stream file) =>
        Decode(file) is var sound ? [.. sound.Left.Zip(sound.Right, static (left, right) => 0.5f * (left + right))] : [];

    [Fact]
    public void A_packed_loop_is_exact_to_the_sample_and_has_no_seam()
    {
        Stereo loop = new(50_021);
        // Both sines make whole turns within the loop, so its end meets its start. The phase of 1
        // keeps the start away from zero, at 0.3 * sin(1) = 0.25, where a fade or a gap at the
        // edge would show.
        for (int i = 0; i < loop.Length; i++)
            loop.Left[i] = loop.Right[i] = 0.3f * MathF.Sin(2 * MathF.PI * 440 * i / loop.Length + 1) + 0.2f * MathF.Sin(2 * MathF.PI * 1713 * i / loop.Length);

        float[] heard = Listen(new MemoryStream(OggFile.Encode(loop, true)));

        Assert.Equal(loop.Length, heard.Length);
        double Worst(int from, int to) => Enumerable.Range(from, to - from).Max(i => Math.Abs(heard[i] - loop.Left[i]));
        Assert.InRange(Worst(20_000, 30_000), 0, 0.015);
        Assert.InRange(Worst(0, loop.Length), 0, 0.03);
    }

    /// <summary>
    /// In the finished file the sound must grow where the notes lie: seen over all notes together, as one alone may drown.
    /// </summary>
    [Theory]
    [InlineData("sync/sync", "sync/sync")]
    [InlineData("music/1003/1003_4", "music/1003/1003")]
    public void Finished_songs_sound_where_their_charts_say(string chart, string sound)
    {
        ReadChart read = new(File.ReadAllText(Path.Combine(AppFolders.StreamingAssets, chart + ".seq")));
        float[] heard = Listen(File.OpenRead(Path.Combine(AppFolders.StreamingAssets, sound + ".a.bytes")));
        Assert.Equal(read.Length, heard.Length / (double)Stereo.Rate, 0.01);

        // The power has one slot for each millisecond, 40 before a note and 40 after, so slot 40
        // starts at the note itself.
        const int around = 40, millisecond = Stereo.Rate / 1000;
        double[] power = new double[2 * around];
        foreach (ReadChart.Note note in read.Notes)
        {
            int at = (int)(note.Second * Stereo.Rate) - around * millisecond;
            // The change from sample to sample is squared and not the sample itself, which weighs
            // the sharp start of a tone above held low ones. The first step reads the sample
            // before the window, so that one must exist, too.
            for (int i = 0; i < power.Length * millisecond; i++)
                power[i / millisecond] += Math.Pow(heard[at + i] - heard[at + i - 1], 2) / read.Notes.Count;
        }
        // Finds where the four milliseconds from i on are loudest against the four before. The
        // range 5 to 74 keeps both within the array, and the result counts from the note: slot 43
        // gives 3.
        int onset = Enumerable.Range(5, power.Length - 10).MaxBy(i => Math.Log(power[i..(i + 4)].Average() / power[(i - 4)..i].Average())) - around;
        Assert.InRange(onset, -5, 5);
    }

    /// <summary>All of a kind are equally loud, none swings higher than -1 dB, and what artists say is short.</summary>
    [Theory]
    [InlineData("music", "????.a.bytes", -13, 80, 150)]
    [InlineData("sound/livetheme", "*", -17, 3, 8)]
    [InlineData("sound/voice", "*", -17, 1, 2.5)]
    public void What_the_build_has_made_can_be_heard_and_hurts_nobody(string folder, string files, double loudness, double shortest, double longest)
    {
        string[] all = Directory.GetFiles(Path.Combine(AppFolders.StreamingAssets, folder), files, SearchOption.AllDirectories);
        Assert.NotEmpty(all);
        // A bad file yields one line with its measures and a good one nothing, so a failure shows
        // what is wrong and where.
        Assert.Empty(all.AsParallel().SelectMany(file =>
        {
            Stereo sound = Decode(File.OpenRead(file));
            double heard = Loudness.Of(sound), peak = 20 * Math.Log10(TruePeak.Of(sound)), seconds = sound.Length / (double)Stereo.Rate;
            bool isFine = Math.Abs(heard - loudness) < 0.7 && peak <= -1 && seconds >= shortest && seconds <= longest;
            return isFine ? Array.Empty<string>() : [$"{file}: {heard:0.0} LUFS, {peak:0.0} dB, {seconds:0.0} s"];
        }));
    }

    [Fact]
    public void Nobody_in_the_band_sits_in_one_ear()
    {
        Dictionary<string, Instrument> band = Instrument.ReadAll(Path.Combine(AppFolders.Assets, "sounds", "band.instruments"));
        // Power is summed over six tones, pitch 50 to 75, so a single one may lean to a side as
        // long as the whole stays within 1 dB.
        Assert.All(band.Values, static it => Assert.InRange(
            SideOf([.. Enumerable.Range(0, 6).Select(turn => Voice.Play(it, new Tone(0, 1, 50 + 5 * turn, 0.8, []), turn, 0, 1, []))]), -1, 1));
    }

    [Fact]
    public void The_hall_answers_every_pitch_from_around_the_middle()
    {
        double[] sides = [.. Enumerable.Range(55, 30).Select(static pitch =>
        {
            Stereo tone = new(2 * Stereo.Rate);
            // Both sides get the same sine, so a lean can only come from the room. Pitch 69 is 440
            // Hz, and 12 more double it.
            for (int i = 0; i < tone.Length; i++)
                tone.Left[i] = tone.Right[i] = MathF.Sin(2 * MathF.PI * 440 * MathF.Pow(2, (pitch - 69) / 12f) * i / Stereo.Rate);
            return SideOf([Room.Answer(tone, 1.8)]);
        })];
        // The root of the mean square keeps leans to the left and to the right from cancelling
        // out.
        Assert.InRange(Math.Sqrt(sides.Average(static it => it * it)), 0, 5);
    }

    [Fact]
    public void Plucked_strings_are_in_tune()
    {
        Instrument guitar = Instrument.ReadAll(Path.Combine(AppFolders.Assets, "sounds", "band.instruments"))["guitar"];
        foreach (int pitch in (int[])[40, 57, 69, 81])
        {
            Stereo sound = Voice.Play(guitar, new Tone(0, 1, pitch, 0.8, []), 0, 0, 1, []);
            double hertz = 440 * Math.Pow(2, (pitch - 69) / 12.0);
            // Of all pitches around, the right one must answer loudest.
            double[] answers = [.. Enumerable.Range(-6, 13).Select(it => Answer(sound.Left, hertz * Math.Pow(2, it * 5 / 1200.0)))];
            // The 13 candidates lie 5 cents apart, from -30 to 30, with the right pitch at index
            // 6, so an error of one step is allowed.
            Assert.InRange(Array.IndexOf(answers, answers.Max()) - 6, -1, 1);
        }
    }

    [Fact]
    public void A_singer_holds_a_tone_evenly_whatever_the_vowel()
    {
        const double held = 1.4;
        Instrument singer = Instrument.ReadAll(Path.Combine(AppFolders.Assets, "sounds", "band.instruments"))["vox"];
        foreach (int pitch in (int[])[60, 65, 70, 75])
        {
            List<double> vowels = [];
            for (int vowel = 0; vowel < 6; vowel++)
            {
                float[] sound = Voice.Play(singer, new Tone(0, 1, pitch, 0.8, []), vowel, 0, held, []).Left;
                // Leaves out the first quarter of a second and cuts the rest into pieces of 50 ms.
                // The last may be shorter and is dropped.
                double[] decibels = [.. sound[(Stereo.Rate / 4)..(int)(Stereo.Rate * held)].Chunk(Stereo.Rate / 20).SkipLast(1)
                    .Select(static part => 10 * Math.Log10(part.Average(static it => it * it)))];
                Assert.InRange(decibels.Max() - decibels.Min(), 0, 5);
                vowels.Add(decibels.Average());
            }
            Assert.InRange(vowels.Max() - vowels.Min(), 0, 4);
        }
    }

    /// <summary>Songs have keys of their own, which such a tone would rub against.</summary>
    [Fact]
    public void What_artists_call_into_a_song_never_stays_on_a_tone()
    {
        string sounds = Path.Combine(AppFolders.Assets, "sounds");
        VoiceReader reader = new(Path.Combine(sounds, "artists.voices"), Instrument.ReadAll(Path.Combine(sounds, "voices.instruments")));
        Song[] calls = [.. reader.Singers.Keys.SelectMany(reader.Lines).Where(static it => it.Name.StartsWith("fever")).Select(static it => it.Sound.Song)];
        // Assert.All passes on an empty list, so without this the test would succeed even if no
        // line matched.
        Assert.NotEmpty(calls);
        Assert.All(calls, static song => Assert.All(song.Tracks[0].Tones, tone =>
        {
            // Start, glides and end cut the tone into stretches, and the longest counts. At tempo
            // 120 it must stay under 0.16 beats, which is 0.08 s; a tone without glides must be
            // that short as a whole.
            double[] turns = [tone.Beat, .. tone.Glides.Select(static it => it.Beat), tone.End];
            Assert.True(turns.Zip(turns.Skip(1), static (from, to) => to - from).Max() * 60 / song.Tempo < 0.08);
        }));
    }

    /// <summary>How many decibels louder the left side is.</summary>
    private static double SideOf(Stereo[] sounds)
    {
        static double Power(IEnumerable<float> side) => side.Sum(static it => it * (double)it);
        // Twice the power on the left gives 3 dB, equal sides give 0, and a louder right side is
        // negative.
        return 10 * Math.Log10(Power(sounds.SelectMany(static it => it.Left)) / Power(sounds.SelectMany(static it => it.Right)));
    }

    /// <summary>
    /// Strength of one frequency in samples 2000 to 41,999, which the sound must reach. Cosine and
    /// sine are summed apart and squared, so the phase of the tone doesn't matter, and the fade
    /// brings both ends of the stretch to zero, which keeps distant frequencies from leaking in.
    /// </summary>
    private static double Answer(float[] sound, double hertz)
    {
        double real = 0, imaginary = 0;
        for (int i = 2000; i < 42_000; i++)
        {
            double fade = Math.Sin(Math.PI * (i - 2000) / 40_000), turn = 2 * Math.PI * hertz * i / Stereo.Rate;
            real += fade * sound[i] * Math.Cos(turn);
            imaginary += fade * sound[i] * Math.Sin(turn);
        }
        return real * real + imaginary * imaginary;
    }
}
