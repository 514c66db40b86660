/*
 * Checks the Mixer by rendering blocks by hand and looking at the samples and at what Find
 * reports. Most sounds are one constant level, so every step in the output comes from the mixer
 * itself. Time moves only with the rendered frames, except in the two tests about devices, which
 * put their own clock into Clock. Ids, levels, places, fades, limiting, timing and allocation are
 * each tested on a fresh mixer.
 */
using SDL;

namespace Lumora.Tests.Kiln;

public class SoundMixerTest : EngineTest
{
    private readonly Mixer mixer = new();

    /// <summary>The next frames of the left side.</summary>
    private float[] Render(int frames)
    {
        float[] output = new float[frames * 2];
        mixer.Render(output);
        // The output holds left and right in turn, so the even places are the left side.
        return [.. output.Where((_, i) => i % 2 == 0)];
    }

    private static SoundData Steady(int frames, float level = 0.5f) => SoundSamples.Data([.. Enumerable.Repeat(level, frames)]);

    /// <summary>
    /// The largest jump between neighbouring samples, which is what would be heard as a click.
    /// </summary>
    private static float LargestStep(float[] samples) => samples.Zip(samples.Skip(1), (a, b) => Math.Abs(b - a)).Max();

    [Fact]
    public void A_play_follows_what_it_is_told_and_knows_its_place()
    {
        SoundData song = Steady(48000);
        int id = mixer.Play(song, volume: 0.5f, seconds: 0.25);
        Render(12000);
        // It began at 0.25 s, and 12000 frames at 48000 add another 0.25 s.
        Assert.Equal(new(PlayState.Playing, 0.5, 1, 0.5f, 0.5f, false, song, null), mixer.Find(id));
        mixer.Pause(id);
        Render(6000);
        Assert.Equal((PlayState.Paused, 0.5), (mixer.Find(id).State, mixer.Find(id).Seconds));
        mixer.Seek(id, 0.9);
        mixer.Resume(id);
        // The sound's 0.5 times the volume 0.5. The place is then 0.9 s + 2400 / 48000 = 0.95 s,
        // and the next 4800 frames run past the end at 1 s.
        Assert.Equal(0.25f, Render(2400)[^1], 3);
        Assert.Equal(0.95, mixer.Find(id).Seconds, 9);
        Render(4800);
        Assert.Equal(PlayState.Gone, mixer.Find(id).State);
        Assert.False(mixer.Seek(id, 0));
    }

    [Fact]
    public void Panning_keeps_the_middle_at_full_level_and_empties_the_far_side()
    {
        float[] output = new float[2000];
        // Only the side turned away from gets quieter: at 0.75 the left side has half its level,
        // 0.25, and the right side keeps 0.5.
        foreach ((float pan, float left, float right) in new[] { (0.5f, 0.5f, 0.5f), (0f, 0.5f, 0f), (0.75f, 0.25f, 0.5f), (1f, 0f, 0.5f) })
        {
            int id = mixer.Play(Steady(48000), pan: pan);
            mixer.Render(output);
            Assert.Equal((left, right), (MathF.Round(output[^2], 3), MathF.Round(output[^1], 3)));
            mixer.Stop(id);
            // Lets the stopped sound die away, so that it doesn't leak into the next case.
            mixer.Render(output);
        }
    }

    [Fact]
    public void Nothing_clicks()
    {
        int id = mixer.Play(Steady(480_000), loop: true);
        int other = mixer.Play(Steady(480_000, 0.2f), loop: true);
        Render(1000);
        // The lambdas share the variable "other": the Stop acts on the first sound, and the later
        // Play puts a new id in its place.
        Action[] cuts =
        [
            () => mixer.SetLevel(id, 0.1f, 0.5f), () => mixer.SetLevel(id, 1f, 0f), () => mixer.Seek(id, 3), () => mixer.Pause(id),
            () => mixer.Resume(id), () => mixer.Stop(other), () => other = mixer.Play(Steady(480_000, 0.2f), seconds: 1), () => mixer.StopAll(),
        ];
        List<float> heard = [];
        foreach (Action cut in cuts)
        {
            cut();
            heard.AddRange(Render(137));
            heard.AddRange(Render(1500));
        }
        // A hard cut of the 0.5 sound would be a step of 0.5, a hundred times the upper bound. The
        // lower bound makes sure that levels moved at all.
        Assert.InRange(LargestStep([.. heard]), 0.0001f, 0.005f);
        Assert.Equal(0f, heard[^1]);
    }

    [Fact]
    public void Two_fades_cross_without_a_jump_in_level()
    {
        int leaving = mixer.Play(Steady(480_000)), coming = mixer.Play(Steady(480_000), volume: 0);
        List<float> heard = [.. Render(800)];
        for (int frame = 1; frame <= 25; frame++)
        {
            // The two volumes add up to 1 at each step, such as 0.6 and 0.4 at frame 10, so the
            // sum must stay at 0.5 if both ramps run alike.
            mixer.SetLevel(leaving, 1 - frame * 0.04f, 0.5f);
            mixer.SetLevel(coming, frame * 0.04f, 0.5f);
            heard.AddRange(Render(800));
        }
        Assert.All(heard, level => Assert.Equal(0.5f, level, 2));
        Assert.InRange(LargestStep([.. heard]), 0, 0.0001f);
    }

    [Fact]
    public void Full_places_refuse_and_old_ids_reach_nobody_else()
    {
        SoundData sound = Steady(1000);
        // Fills all 32 places; the next Play finds none and gives -1.
        int[] ids = [.. Enumerable.Range(0, 32).Select(_ => mixer.Play(sound, 0.01f))];
        Assert.Equal(32, ids.Distinct().Count());
        Assert.Equal(-1, mixer.Play(sound));
        // Twice the length of the sound, so all plays end by themselves and free their places.
        Render(2000);
        Assert.Equal(0, mixer.Count);
        int next = mixer.Play(sound);
        // The new sound takes a place that was used before, and none of the old ids may stop it.
        Assert.All(ids, id => Assert.False(mixer.Stop(id)));
        Assert.Equal(PlayState.Playing, mixer.Find(next).State);
    }

    [Fact]
    public void Many_loud_sounds_are_turned_down_and_one_passes_unchanged()
    {
        SoundData loud = SoundSamples.Data(SoundSamples.Tone(48000, level: 0.9f));
        mixer.Play(loud);
        float[] alone = Render(24000);
        // A single sound is passed on bit for bit: index 40000 is the left sample of frame 20000.
        Assert.Equal(loud.Samples[40_000] / 32768f, alone[20_000]);
        for (int i = 0; i < 31; i++)
            mixer.Play(loud);
        float[] together = Render(20000);
        Assert.InRange(together.Max(), 0.8f, 1f);
        // A sine of 220 Hz at full level already steps by about 0.029 from frame to frame, so the
        // bound leaves room for the tone but not for a jump. The first 200 frames, where the new
        // sounds set in, are left out.
        Assert.InRange(LargestStep(together[200..]), 0f, 0.06f);
    }

    [Fact]
    public void The_place_in_a_song_stays_exact_through_ten_minutes()
    {
        // One second longer than the 600 that are rendered, so the song can't end before the
        // check.
        SoundData song = new(new short[2 * 48000 * 601]);
        int id = mixer.Play(song);
        // 257 doesn't divide 48000, so errors from adding up block lengths would show.
        float[] output = new float[2 * 257];
        while (mixer.MixedFrames < 48000 * 600)
            mixer.Render(output);
        Assert.Equal(mixer.MixedFrames / 48000.0, mixer.Find(id).Seconds, 6);
    }

    [Fact]
    public void Between_the_blocks_of_a_device_time_runs_smoothly()
    {
        // A device that takes blocks of two sizes, each up to 3 ms late, by a crystal of its own.
        Random random = new(3);
        double now = 10, asked = 10, rate = 48000 * 1.0002;
        Clock.SetSource(() => now);
        mixer.Ahead = 512;
        float[] output = new float[2 * 512];
        int song = 0;
        double began = 0, last = 0;
        for (int block = 0; block < 60_000; block++)
        {
            int frames = block % 3 == 0 ? 512 : 192;
            double late = asked + random.NextDouble() * 0.003;
            // Between two blocks the game looks every 0.7 ms. The place may never go back nor
            // leap, although the blocks come late and in unequal sizes.
            for (; now < late; now += 0.0007)
                if (song != 0)
                {
                    double seconds = mixer.Find(song).Seconds;
                    Assert.InRange(seconds - last, 0, 0.0011);
                    last = seconds;
                    // The song must follow the device's own speed, 1.0002 times the clock, to
                    // within 1.6 ms.
                    Assert.Equal((now - began) * 1.0002, seconds, 0.0016);
                }
            now = late;
            mixer.Render(output.AsSpan(0, frames * 2), now);
            asked += frames / rate;
            // The first thousand blocks give the mixer time to learn the rhythm. The song then
            // begins 1.1 ms after a block, and still has to start from 0.
            if (block == 1000)
            {
                now += 0.0011;
                song = mixer.Play(new SoundData(new short[2 * 48000 * 600]));
                began = now;
                Assert.Equal(0, mixer.Find(song).Seconds, 4);
            }
        }
    }

    [Fact]
    public void Without_a_device_the_game_keeps_time_in_silence_until_there_is_one()
    {
        double now = 100;
        Clock.SetSource(() => now);
        SoundOutput.IsStepped = false;
        // Names no real driver, so SDL can't open a device.
        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DRIVER, "none");
        try
        {
            SoundOutput output = new(mixer);
            int song = mixer.Play(Steady(480_000));
            int stream = mixer.Open(new SoundStream(new SoundFile("main", SoundSamples.Encode(SoundSamples.Tone(96_000)))));
            mixer.Start(stream, loop: true);
            for (int i = 0; i < 250; i++)
            {
                now += 0.02;
                output.Update();
                // 250 updates of 0.02 s make 5 s, so the song of 10 s is still playing while the
                // stream of 2 s loops.
                Assert.Equal(now - 100, mixer.Find(song).Seconds, 0.03);
            }
            Assert.True(output.IsSilent);
            // The lack of a device is logged once and not at every update.
            Assert.Equal(LogLevel.Warning, Assert.Single(Logged).Level);

            SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DRIVER, "dummy");
            // Some time has to pass on the clock before Update tries for a device again. SDL's
            // dummy driver takes sound without any hardware.
            now += 2;
            output.Update();
            Assert.False(output.IsSilent);
            long mixed = mixer.MixedFrames;
            // The device asks for sound on a thread of its own, so the test waits for the count to
            // grow, at most 5 s.
            Assert.True(SpinWait.SpinUntil(() => mixer.MixedFrames > mixed, 5000));

            // What is being decoded outlives the device.
            mixer.Feed();
            output.Dispose();
            mixer.Render(new float[96_000]);
            mixer.Feed();
            Assert.Equal(PlayState.Playing, mixer.Find(stream).State);
        }
        finally
        {
            // The hint holds for the whole process and would otherwise reach later tests.
            SDL3.SDL_ResetHint(SDL3.SDL_HINT_AUDIO_DRIVER);
        }
    }

    [Fact]
    public void Mixing_allocates_nothing()
    {
        SoundData sound = SoundSamples.Data(SoundSamples.Tone(48000));
        float[] output = new float[512];
        // The first run lets the runtime compile the code and create what is made once; only the
        // second is measured.
        Play();
        long before = GC.GetAllocatedBytesForCurrentThread();
        Play();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());

        void Play()
        {
            for (int i = 0; i < 32; i++)
                mixer.SetLevel(mixer.Play(sound, loop: true), 0.02f, 0.3f);
            for (int i = 0; i < 100; i++)
                mixer.Render(output);
            mixer.StopAll();
        }
    }
}
