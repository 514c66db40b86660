/*
 * Exercises the sound engine together with the players of music, effects and spoken lines built on
 * it. The constructor starts the engine, points both players at a temporary folder and writes
 * tones of known length there. Run advances engine, music and scene by sixtieths of a second, so
 * positions and ends of sounds can be calculated exactly. Most checks compare the number of plays,
 * a position or a volume with such a calculation, and many also require that nothing was logged.
 * One test leaves stepped time and lets the engine run on its own thread.
 */
using Lumora.Tests.Kiln;
using SDL;

namespace Lumora.Tests.Audio;

/// <summary>Music and effects from files, in a time that the tests step.</summary>
public class SoundsTest : EngineTest
{
    /// <summary>
    /// Encoded tones by their length in seconds, kept across tests so that each length is encoded
    /// once.
    /// </summary>
    private static readonly Dictionary<double, byte[]> Files = [];

    private readonly string folder = Directory.CreateTempSubdirectory("sounds").FullName;

    public SoundsTest()
    {
        MiniAudioCS.StartUp(Log.Info, Log.Warning, Log.Error);
        // One folder address ends in a slash and the other does not; both players must find their
        // files.
        BgmPlayer.Create("file://" + folder);
        SoundFx.Create("file://" + folder + "/");
        Write("click", 0.1);
        Write("main", 2);
        Write("shop", 3);
    }

    public override void Dispose()
    {
        Directory.Delete(folder, recursive: true);
        base.Dispose();
    }

    private string Write(string name, double seconds)
    {
        string path = $"{folder}/{name}.a.bytes";
        // The length becomes a number of samples, so 0.1 seconds at 48000 a second are 4800.
        if (!Files.TryGetValue(seconds, out byte[]? bytes))
            Files[seconds] = bytes = SoundSamples.Encode(SoundSamples.Tone((int)(seconds * Mixer.Rate)));
        File.WriteAllBytes(path, bytes);
        return path;
    }

    private static void Run(double seconds)
    {
        // Rounded, because a product that floating point leaves just above a whole number would
        // cost one frame more.
        for (int frame = 0; frame < Math.Round(seconds * 60); frame++)
        {
            // The engine moves first, so that the music player sees which plays have ended in this
            // same frame.
            MiniAudioCS.Update(1 / 60f);
            BgmPlayer.Update();
            Step();
        }
    }

    [Fact]
    public void A_hundred_effects_leave_no_play_and_no_line_behind()
    {
        for (int i = 0; i < 100; i++)
        {
            SoundFx.Play("click.a.bytes");
            Run(1 / 60.0);
        }
        // An effect lasts 0.1 seconds, or six frames, so with one started in each frame about six
        // overlap.
        Assert.InRange(MiniAudioCS.GetPlayCount(), 5, 8);
        Run(0.2);
        Assert.Equal((0, 0), (MiniAudioCS.GetPlayCount(), MiniAudioCS.AutoDestroyList.Count));
        for (int i = 0; i < 100; i++)
            SoundFx.Play("click.a.bytes");
        // Within a single frame none can end, and the engine stops at 32 plays. The other 68 are
        // dropped without a message.
        Assert.Equal(32, MiniAudioCS.GetPlayCount());
        SoundFx.StopAll();
        Assert.Equal(0, MiniAudioCS.GetPlayCount());
        Assert.Empty(Logged);
    }

    [Fact]
    public void A_sound_that_is_missing_or_broken_is_reported_by_name()
    {
        string cut = Write("cut", 3);
        // Cuts the end off the file only; the shared tone of the same length stays whole for other
        // tests.
        File.WriteAllBytes(cut, File.ReadAllBytes(cut)[..^2000]);
        Assert.Null(MiniAudioCS.OpenOneshot("file://" + cut, streaming: false));
        Assert.Null(BgmPlayer.PlaySingle("cut.a.bytes"));
        SoundFx.Play("nothing.a.bytes");
        // The broken file is reported by both ways of loading, whole and streamed, with the same
        // number; the missing file has a number of its own.
        Assert.Equal(
        [
            $"MINA_ERROR(mina_buffer_load_from_ov_oneshot_from_uri)_URI:file://{cut}, RET:-10701",
            $"MINA_ERROR(mina_buffer_load_from_ov_streaming_from_uri)_URI:file://{cut}, RET:-10701",
            $"MINA_ERROR(mina_buffer_load_from_ov_streaming_from_uri)_URI:file://{folder}/nothing.a.bytes, RET:-10606",
        ], Errors);
        Assert.Equal(0, MiniAudioCS.GetPlayCount());
    }

    [Fact]
    public void A_song_is_held_by_the_clock_of_the_play()
    {
        MiniAudioCS song = MiniAudioCS.OpenOneshot($"file://{folder}/main.a.bytes", streaming: false)!;
        Assert.Equal((2f, 48000, 2), (song.SetTimeTotal, song.Info!.frequency, song.Info.channelCount));
        // The third argument is the starting position: 0.25 and half a second of running give the
        // 0.75 below. Both plays share one sound but have their own numbers and positions.
        int id = song.Play(1f, 0.5f, 0.25f, false), second = song.Play(1f, 0.5f, 0f, false);
        Assert.NotEqual(id, second);
        Run(0.5);
        Assert.Equal(0.75f, MiniAudioCS.GetSecTime(id), 4);
        MiniAudioCS.Pause(id);
        // A paused play can be moved, and half a second later it still stands at 1.5.
        MiniAudioCS.SetSecTime(id, 1.5f);
        Run(0.5);
        Assert.Equal((MiniAudioCS.MINA_STATE_PAUSED, 1.5f), (MiniAudioCS.GetState(id), MiniAudioCS.GetSecTime(id)));
        MiniAudioCS.Resume(id);
        // From 1.5 another 0.6 seconds pass the end at 2, so the play is gone and its number
        // yields only the values for an unknown play. The second has run for 1.6 seconds and is
        // still playing.
        Run(0.6);
        Assert.Equal((-1, 0f, -10205f), (MiniAudioCS.GetState(id), MiniAudioCS.GetSecTime(id), MiniAudioCS.GetVolume(id)));
        Assert.Equal(MiniAudioCS.MINA_STATE_PLAYING, MiniAudioCS.GetState(second));
        // Closing the sound also ends the play that was still running.
        Assert.True(song.Close());
        Assert.Equal(0, MiniAudioCS.GetPlayCount());
        Assert.Empty(Logged);
    }

    [Fact]
    public void What_a_play_does_in_every_frame_allocates_nothing()
    {
        MiniAudioCS tick = MiniAudioCS.OpenOneshot($"file://{folder}/click.a.bytes", streaming: false)!;
        MiniAudioCS music = MiniAudioCS.OpenOneshot($"file://{folder}/shop.a.bytes", streaming: false)!;
        int song = music.Play(1f, 0.5f, 0f, false);
        // Two rounds run before the measurement, so that what is allocated only on first use is
        // not counted.
        PlayFrames();
        PlayFrames();
        long before = GC.GetAllocatedBytesForCurrentThread();
        PlayFrames();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        // Only the number of the play is used after Play, so without this the collector could take
        // the sound, and an update would then close it in the middle of the measurement.
        GC.KeepAlive(music);

        void PlayFrames()
        {
            for (int frame = 0; frame < 60; frame++)
            {
                tick.Play(0.7f, 0.5f, 0f, false);
                // Jumping back from 0.5 to 0.1 keeps the song from reaching its end and puts
                // seeking among the measured calls.
                if (MiniAudioCS.GetState(song) == MiniAudioCS.MINA_STATE_PLAYING && MiniAudioCS.GetSecTime(song) > 0.5f)
                    MiniAudioCS.SetSecTime(song, 0.1f);
                MiniAudioCS.Update(1 / 60f);
            }
        }
    }

    [Fact]
    public void Sounds_of_an_engine_that_was_reset_or_shut_down_are_gone()
    {
        MiniAudioCS stream = MiniAudioCS.OpenOneshot($"file://{folder}/main.a.bytes", streaming: true)!;
        MiniAudioCS whole = MiniAudioCS.OpenOneshot($"file://{folder}/main.a.bytes", streaming: false)!;
        // A streamed sound has a handle before it is played, and its state is then this code
        // rather than that of an unknown play.
        Assert.Equal(MiniAudioCS.MINA_ERR_STREAMING_NOT_PLAYING, MiniAudioCS.GetState(stream.Handle));
        BgmPlayer.PlaySingle("shop.a.bytes");
        Assert.True(MiniAudioCS.Reset());
        Run(0.1);
        Assert.Equal(0, BgmPlayer.Count);
        // After a reset the old objects still exist, but neither the streamed nor the whole sound
        // can start a play.
        Assert.Equal((-1, -1), (stream.Play(1, 0.5f, 0, false), whole.Play(1, 0.5f, 0, false)));
        Assert.All(Logged, it => Assert.Contains("INVALID_OBJECT", it.Text));

        // Opening the object again makes it valid for the engine of that moment, so that what
        // fails next is due to the restart alone.
        stream.Open($"file://{folder}/main.a.bytes", streaming: true);
        MiniAudioCS.CleanUp();
        MiniAudioCS.StartUp(Log.Info, Log.Warning, Log.Error);
        Assert.Equal(-1, stream.Play(1, 0.5f, 0, false));
        Assert.Equal(MiniAudioCS.REWIND_STREAMING_RESULT.Failed, stream.RewindStreaming(true));
        Assert.False(stream.Close());
    }

    [Fact]
    public void Music_runs_on_its_own_thread_and_comes_back_after_a_suspend()
    {
        // The constructor has started an engine in stepped time, which must be gone before the
        // clock and the output are switched.
        MiniAudioCS.CleanUp();
        Clock.SetSource(null);
        SoundOutput.IsStepped = false;
        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DRIVER, "none");
        try
        {
            MiniAudioCS.StartUp(Log.Info, Log.Warning, Log.Error);
            BgmPlayer.PlaySingle("main.a.bytes");
            WaitForMusic();
            MiniAudioCS.TerminateMina();
            // The engine ended without telling the music player, which drops its dead entries at
            // its next update.
            BgmPlayer.Update();
            Assert.Equal((false, 0), (MiniAudioCS.IsActivate(), BgmPlayer.Count));

            Assert.Equal(0, MiniAudioCS.InitMina());
            // No name is given: the player starts the track it remembers from before the engine
            // ended.
            BgmPlayer.PlaySaveBgm(0.7f);
            WaitForMusic();
        }
        finally
        {
            // The hint holds for the whole process, so it is reset even when a check fails.
            SDL3.SDL_ResetHint(SDL3.SDL_HINT_AUDIO_DRIVER);
        }

        static void WaitForMusic()
            => Assert.True(SpinWait.SpinUntil(static () => MiniAudioCS.GetSecTime(BgmPlayer.GetAt(0)!.Handle) > 0.05f, 10_000));
    }

    [Fact]
    public void A_dropped_sound_is_closed_by_the_next_update()
    {
        Drop();
        GC.Collect();
        GC.WaitForPendingFinalizers();
        // The finalizer has run but does not close the sound itself; the play lives on until the
        // engine's next update.
        Assert.Equal(1, MiniAudioCS.GetPlayCount());
        // No time passes in this update, and the sound loops, so the play can't have ended by
        // reaching its end.
        MiniAudioCS.Update(0);
        Assert.Equal(0, MiniAudioCS.GetPlayCount());

        // Kept out of line so that no reference to the sound remains in the caller's frame, where
        // it could keep the collector from taking it.
        [System.Runtime.CompilerServices.MethodImpl(System.Runtime.CompilerServices.MethodImplOptions.NoInlining)]
        void Drop() => MiniAudioCS.OpenOneshot($"file://{folder}/main.a.bytes", streaming: true)!.Play(1, 0.5f, 0, true);
    }

    [Fact]
    public void Music_loops_alone_beside_other_music_or_as_a_preview()
    {
        MiniAudioCS main = BgmPlayer.PlaySingle("main.a.bytes")!;
        Run(5);
        // Five seconds of a loop of two leave it at one second.
        Assert.Equal(1f, MiniAudioCS.GetSecTime(main.Handle), 4);
        // Asking for a track that is already playing returns the same object and leaves its volume
        // at 0.7 instead of the 0.1 asked for.
        Assert.Same(main, BgmPlayer.Play("main.a.bytes", false, 0.1f, true, true, false));
        Assert.Equal(0.7f, MiniAudioCS.GetVolume(main.Handle));
        BgmPlayer.Play("shop.a.bytes", false, 0.7f, false, true, false);
        // The shop's music lasts three seconds and does not loop, so only the main track is left.
        Run(3.1);
        Assert.Equal(1, BgmPlayer.Count);

        BgmPlayer.PauseAll();
        Run(1);
        // The main track had stood at 0.1, from 8.1 seconds of looping. Merely resumed it would
        // reach 0.6 below; 0.5 shows that it began again.
        BgmPlayer.ResumeAll(playRestart: true);
        Run(0.5);
        Assert.Equal(0.5f, MiniAudioCS.GetSecTime(main.Handle), 4);

        string preview = $"file://{folder}/shop.a.bytes";
        BgmPlayer.Play(preview, true, 1f, true, false, true);
        // Stopping the music spares a preview, but the next single track replaces it.
        BgmPlayer.StopAllBgm();
        Assert.True(BgmPlayer.IsPlaying(preview));
        BgmPlayer.PlaySingle("main.a.bytes");
        Assert.Equal((1, true), (BgmPlayer.Count, BgmPlayer.IsPlaying("main.a.bytes")));
        Assert.Empty(Logged);
    }

    [Fact]
    public void Switches_mute_music_and_effects_but_the_track_is_remembered()
    {
        BgmPlayer.isBgmSound = BgmPlayer.isEffectSound = false;
        // Nothing plays while music is switched off, yet the name is remembered and PlaySaveBgm
        // starts it later.
        Assert.Null(BgmPlayer.PlaySingle("main.a.bytes"));
        SoundFx.Play("click.a.bytes");
        SoundFx.playBluetoothSync("click.a.bytes", 1f);
        Assert.Equal(0, MiniAudioCS.GetPlayCount());
        // This overload plays although effects are off, so with the music there are two plays
        // below.
        SoundFx.Play("click.a.bytes", 1f, 0f);
        BgmPlayer.isBgmSound = true;
        Assert.NotNull(BgmPlayer.PlaySaveBgm(0.7f));
        Assert.Equal(2, MiniAudioCS.GetPlayCount());
    }

    [Fact]
    public void Music_that_finds_no_free_play_leaves_nothing_behind()
    {
        MiniAudioCS song = MiniAudioCS.OpenOneshot($"file://{folder}/main.a.bytes", streaming: false)!;
        // Takes up all 32 plays, so neither music nor an effect finds a free one. A failed start
        // must not leave an entry in the music list.
        for (int i = 0; i < 32; i++)
            song.Play(0.01f, 0.5f, 0, false);
        Assert.Null(BgmPlayer.Play("main.a.bytes", true, 0.7f, true, true, false));
        Assert.Null(BgmPlayer.Play("main.a.bytes", true, 0.7f, false, true, false));
        SoundFx.Play("click.a.bytes");
        Assert.Equal(0, BgmPlayer.Count);
        // Closing the one sound frees its 32 plays together.
        song.Close();
        Assert.NotNull(BgmPlayer.PlaySingle("main.a.bytes"));
        Assert.Empty(Logged);
    }

    [Fact]
    public void Music_steps_back_for_a_spoken_line_and_returns_to_its_own_level()
    {
        // The voice needs a running task manager to lower and raise the music over time.
        new SceneObject("tasks").Add<CoroutineTaskManager>();
        VoiceControl.Open();
        int music = BgmPlayer.PlaySingle("main.a.bytes")!.Handle;
        string line = $"file://{folder}/click.a.bytes";
        VoiceControl.PlayLine(line);
        Run(0.05);
        // The second line starts halfway through the first and replaces it, so there are two
        // plays, the music and one line. The music must stay at 0.1 and not take that as the level
        // to return to.
        VoiceControl.PlayLine(line);
        Run(0.08);
        Assert.Equal((2, 0.1f, true), (MiniAudioCS.GetPlayCount(), MiniAudioCS.GetVolume(music), VoiceControl.isVoicePlaying));
        Run(0.3);
        Assert.Equal((1, 0.7f, false), (MiniAudioCS.GetPlayCount(), MiniAudioCS.GetVolume(music), VoiceControl.isVoicePlaying));

        // Beside the shop's own music nothing is lowered, so nothing may rise either.
        Write("bgm_shop", 2);
        BgmPlayer.Play(AssetControl.BGM_SHOP, true, 0.7f, true, true, false);
        for (int i = 0; i < 5; i++)
        {
            VoiceControl.PlayLine(line);
            Assert.Equal(0.7f, MiniAudioCS.GetVolume(music));
            // Each line lasts 0.1 seconds, so this also covers the moment after its end, when the
            // level would be raised.
            Run(0.2);
        }
        Assert.All(BgmPlayer.BgmList!, it => Assert.Equal(0.7f, MiniAudioCS.GetVolume(it.audio.Handle)));

        CancellableSignal signal = new();
        VoiceControl.PlayLine(line, signal);
        CancellableSignal.Cancel(signal);
        Run(0.05);
        // The two plays are the two tracks of music: the cancelled line has none left.
        Assert.Equal(2, MiniAudioCS.GetPlayCount());
        VoiceControl.Close();
        Assert.Empty(Logged);
    }

    /// <summary>
    /// The expected number is an index into the names. OpenSL is preferred to Android Legacy, and
    /// that to a name that isn't known; with unknown names alone, or with none at all, the answer
    /// is 0.
    /// </summary>
    [Theory]
    [InlineData(1, "Android Legacy", "OpenSL")]
    [InlineData(1, "X", "Android Legacy")]
    [InlineData(0, "X", "Y")]
    [InlineData(0)]
    public void The_quickest_output_is_chosen(int expected, params string[] names) => Assert.Equal(expected, MiniAudioCS.ChooseDevice([.. names]));
}
