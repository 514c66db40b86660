/*
 * Plays small charts frame by frame and compares how each play note was judged. Chart writes the
 * notes to a file, Start loads them and steps until the song runs, and RunTo or RunToEnd steps on
 * while touches come from a text or straight through DeviceInput. Judgements then gives one letter
 * for each play note in the order of the chart. Index 0 of Notes is an event that Chart itself
 * puts in front, so the first note of a test is Notes[1]. Several tests also pause the song, which
 * leaves State at Running, so RunToEnd steps through a countdown too.
 */
namespace Lumora.Tests.Play;

public class JudgementTest : PlayTest
{
    // A note is judged a tenth of a second after the time in the chart.
    [Theory]
    [InlineData(0.0, 0, 'S')]
    [InlineData(0.0, 31, 'S')]
    [InlineData(0.0, 33, 'P')]
    [InlineData(-0.1, 0, 'S')]
    [InlineData(0.1, 0, 'S')]
    [InlineData(0.1, -50, 'P')]
    [InlineData(-0.28, 0, 'G')]
    [InlineData(0.26, 0, 'G')]
    [InlineData(-0.35, 0, 'M')]
    [InlineData(0.33, 0, 'M')]
    public void Judges_a_single_note_by_time_and_place(double late, int beside, char expected)
    {
        // The offset counts from 3.1, when a note at 3 is due: -0.28 presses at 2.82 and is still
        // Good, -0.35 presses at 2.75, hits nothing and leaves the note to be missed. Kept as a
        // FormattableString, the numbers are formatted only below, with a decimal point in any
        // culture.
        FormattableString touches = $"""
            {3.1 + late:0.000} 1 began 4 {beside}
            {3.15 + late:0.000} 1 ended 4 {beside}
            """;
        IngameView view = Start(Chart("3 4 0"), touches: FormattableString.Invariant(touches));
        RunToEnd(view);
        Assert.Equal(expected.ToString(), Judgements(view));
        Assert.Equal(1, view.JudgementCount.Sum());
    }

    /// <summary>
    /// Perfect reaches 0.15 seconds to either side of 3.1, so 2.951 is inside and 2.949 is not. A
    /// press 0.299 late is still Good.
    /// </summary>
    [Theory]
    [InlineData(2.951, 'P')]
    [InlineData(2.949, 'G')]
    [InlineData(3.249, 'P')]
    [InlineData(3.251, 'G')]
    // The frame that shows it comes when the note could no longer be hit.
    [InlineData(3.399, 'G')]
    public void Judges_a_press_by_its_own_time_and_not_by_frames(double sec, char expected)
    {
        IngameView view = Start(Chart("3 4 0"));
        // Stops at most one frame before the press, so that its time falls between this frame and
        // the next.
        RunTo(view, sec - 1 / 60.0);
        // At 50 beside the middle SuperPerfect is out of reach, which leaves the border between
        // Perfect and Good to be seen.
        Vector2 place = PlayField.ToScreen(view.Field.Lanes.BottomCenPos[4] + new Vector2(50, 0));
        // Turns song time into clock time: the press is stamped as far ahead of now as sec is
        // ahead of the song.
        DeviceInput.FeedTouch(1, place, TouchPhase.Began, Clock.Now + sec - view.Sequencer!.Sec);
        RunToEnd(view);
        Assert.Equal(expected.ToString(), Judgements(view));
        Assert.Equal(sec, view.Notes[1].JudgeSec, 0.001);
    }

    // The borders of Perfect lie at 2.955 and 3.255 here, between two frames.
    [Theory]
    [InlineData("2.952 1 began 4 50", 'P', 178)]
    [InlineData("3.252 1 began 4 50", 'G', 196)]
    public void Judges_a_finger_from_a_text_with_the_frame_that_shows_it(string touches, char expected, int frame)
    {
        // Frames 177 and 178 lie at 2.950 and 2.967. A touch at 2.952 would be Good by its own
        // time, 0.153 early, but it counts from frame 178 and is Perfect. At the other end 3.252
        // would still be Perfect, but frame 196 at 3.267 makes it Good.
        IngameView view = Start(Chart("3.00521 4 0"), touches: touches);
        RunToEnd(view);
        Assert.Equal(expected.ToString(), Judgements(view));
        Assert.Equal(frame / 60.0, view.Notes[1].JudgeSec, 0.0001);
    }

    [Theory]
    // Fingers have any number, and any order of lines will do.
    [InlineData("4.1 700 began 8 0\n3.1 99 began 4 0\n5.1 16 began 4 0", "MSSS")]
    // One that never leaves presses anew each time.
    [InlineData("3.1 1 began 4 0\n4.1 1 began 8 0\n5.1 1 began 4 0", "MSSS")]
    // One that left before the song has not pressed anything in it; one that stayed has.
    [InlineData("-2 1 began 0 0\n-1 1 ended 0 0\n3.1 1 began 4 0", "MSMM")]
    [InlineData("-2 1 began 0 0\n3.1 1 began 4 0", "SSMM")]
    public void Takes_texts_that_care_little_about_fingers(string touches, string expected)
    {
        // The first note is due just after the song begins, on channel 0. It is missed unless a
        // finger put down there before the song is still held, which is what the first letter
        // tells.
        IngameView view = Start(Chart("0 0 0\n3 4 0\n4 8 0\n5 4 0"), touches: touches);
        RunToEnd(view);
        Assert.Equal(expected, Judgements(view));
    }

    /// <summary>
    /// Properties 11 and 21 start a chain, and the higher ones here continue it. The start is
    /// judged by its press; later members take over that judgement while the lane is held. After a
    /// gap they are capped at Good: with 11 at 3, 12 at 5 and 13 at 7, letting go at 4 and pressing
    /// again at 5.1 gives S, G, G although the second press is on time.
    /// </summary>
    [Theory]
    // Held to the end, all members are as good as the start.
    [InlineData("3 4 11\n4 4 12\n5 4 13", "3.1 1 began 4 0\n5.2 1 ended 4 0", "SSS")]
    // A bad start stays bad.
    [InlineData("3 4 11\n4 4 12", "3.35 1 began 4 0\n4.2 1 ended 4 0", "GG")]
    // Never touched: the chain is missed once and as a whole.
    [InlineData("3 4 11\n4 4 12\n5 4 13", "", "MMM")]
    // Let go and taken up again: no more than Good from there on.
    [InlineData("3 4 11\n5 4 12\n7 4 13", "3.1 1 began 4 0\n4 1 ended 4 0\n5.1 2 began 4 0\n7.2 2 ended 4 0", "SGG")]
    // Even a tap as short as a frame lets go.
    [InlineData("3 4 11\n5 4 12", "3.1 1 began 4 0\n3.11 1 ended 4 0\n5.1 1 began 4 0\n5.2 1 ended 4 0", "SG")]
    // Let go and never taken up again.
    [InlineData("3 4 11\n5 4 12\n7 4 13", "3.1 1 began 4 0\n4 1 ended 4 0", "SMM")]
    // A slide: the finger goes to the next lane with the note.
    [InlineData("3 4 11\n4 4 12\n4 8 13\n5 8 14", "3.1 1 began 4 0\n4.1 1 moved 8 0\n5.2 1 ended 8 0", "SSSS")]
    // The finger stays on the old lane.
    [InlineData("3 4 11\n4 8 12", "3.1 1 began 4 0\n5 1 ended 4 0", "SM")]
    // Two chains at once, one a finger.
    [InlineData("3 0 11\n3 12 21\n4 0 12\n4 12 22", "3.1 1 began 0 0\n3.1 2 began 12 0\n4.2 1 ended 0 0\n4.2 2 ended 12 0", "SSSS")]
    // Sliding onto a lane hits the start of a chain but no single note.
    [InlineData("3 4 0\n5 8 11\n6 8 12", "2.9 1 began 0 0\n3.1 1 moved 4 0\n5.1 1 moved 8 0\n6.2 1 ended 8 0", "MSS")]
    public void Judges_what_fingers_do_with_chains(string notes, string touches, string expected)
    {
        IngameView view = Start(Chart(notes), touches: touches);
        RunToEnd(view);
        Assert.Equal(expected, Judgements(view));
        // Each member is counted on its own, even when the chain is missed as a whole.
        Assert.Equal(expected.Length, view.JudgementCount.Sum());
    }

    [Fact]
    public void A_missed_chain_costs_life_and_combo_once()
    {
        IngameView view = Start(Chart("3 4 0\n4 4 11\n4.5 4 12\n5 4 13"), touches: "3.1 1 began 4 0\n3.2 1 ended 4 0");
        RunTo(view, 4.2);
        // The chain is due at 4.1 and can still be hit at 4.2, so neither combo nor life has
        // changed yet.
        Assert.Equal((1u, 100f), (view.ComboCount, IngameView.CurrentLifeGauge));
        RunToEnd(view);
        // Three members are marked as missed, but life falls by 10 and not by 30. ComboCountMax
        // keeps the one hit from before.
        Assert.Equal((0u, 1u, 90f, "SMMM"), (view.ComboCount, view.ComboCountMax, IngameView.CurrentLifeGauge, Judgements(view)));
    }

    [Fact]
    public void A_finger_that_vanishes_lets_go()
    {
        IngameView view = Start(Chart("3 4 11\n5 4 12\n7 4 13"), touches: "3.1 1 began 4 0");
        RunTo(view, 4);
        Assert.Equal(IngameView.TrackInfo.TRACK_STATE.Use, view.Tracks[4].State);

        // Takes the finger away without an Ended, as when a device loses it. The track must pass
        // through End for one frame and be Idle in the next; otherwise the lane would stay held by
        // a finger that is gone.
        DeviceInput.Take(view.Touches[0].Id);
        Step();
        Assert.Equal((TouchPhase.Canceled, IngameView.TrackInfo.TRACK_STATE.End), (view.Touches[0].Phase, view.Tracks[4].State));
        Assert.True(view.Notes[1].LongInfo!.IsReleased);
        Step();
        Assert.Equal((0, IngameView.TrackInfo.TRACK_STATE.Idle), (view.Touches.Count, view.Tracks[4].State));
        RunToEnd(view);
        Assert.Equal("SMM", Judgements(view));
    }

    [Fact]
    public void A_finger_lifted_beside_the_lanes_frees_its_lane()
    {
        IngameView view = Start(Chart("9 4 0"), touches: "1 1 began 4 0");
        RunTo(view, 1.2);
        // Leaving the lanes does not let go: the track stays in Use until the finger ends, even
        // though the end then comes at a place that belongs to no lane. The only note is at 9
        // seconds and plays no part.
        DeviceInput.FeedTouch(view.Touches[0].Id, new(852, 900), TouchPhase.Moved);
        Step(3);
        Assert.Equal(IngameView.TrackInfo.TRACK_STATE.Use, view.Tracks[4].State);
        DeviceInput.FeedTouch(view.Touches[0].Id, new(852, 900), TouchPhase.Ended);
        Step(3);
        Assert.Equal(IngameView.TrackInfo.TRACK_STATE.Idle, view.Tracks[4].State);
    }

    [Fact]
    public void Keys_are_fingers_on_the_middle_of_their_lanes()
    {
        IngameView view = Start(Chart("3 0 0\n3 4 0\n3 8 0\n3 12 0\n4 4 11\n5 4 12"));
        // Stops just short of 3.1, so that all four keys are judged in the next frame.
        // SuperPerfect also needs the middle of the lane, so the four S prove the place as well as
        // the time.
        RunTo(view, 3.08);
        foreach (Key key in new[] { Key.D, Key.F, Key.J, Key.K })
            DeviceInput.FeedKey(key, true);
        Step();
        Assert.Equal("SSSS--", Judgements(view));
        Step();
        foreach (Key key in new[] { Key.D, Key.F, Key.J, Key.K })
            DeviceInput.FeedKey(key, false);
        RunTo(view, 4.1);
        // The key stays down to the end, which carries the chain over its second member.
        DeviceInput.FeedKey(Key.F, true);
        RunToEnd(view);
        Assert.Equal("SSSSSS", Judgements(view));
    }

    [Fact]
    public void No_amount_of_keys_judges_a_note_twice()
    {
        // A fixed seed gives the same notes and keys in each run. Every five notes hold a start,
        // two members and two singles, 0.09 seconds apart, so chains and single notes crowd the
        // same lanes.
        var random = new Random(5);
        string notes = string.Join('\n', Enumerable.Range(0, 300).Select(i =>
            FormattableString.Invariant($"{3 + i * 0.09:0.000} {random.Next(13)} {(i % 5) switch { 0 => 11, 1 or 2 => 12, _ => 0 }}")));
        // Random keys miss a lot, and an empty life gauge would end the play before all 300 notes
        // are judged.
        IngameView.IsInvincible = true;
        IngameView view = Start(Chart(notes, type: 113));
        // Remembers the first judgement by note Id. Max means not judged yet; once another value
        // is seen, it must stay the same in each later frame.
        var first = new Note.JUDGEMENT[view.Notes.Count];
        Array.Fill(first, Note.JUDGEMENT.Max);
        KeyPlace[] keys = PlayKeys.For(13);
        while (view.State == IngameView.STATE.Running)
        {
            foreach (KeyPlace key in keys)
                DeviceInput.FeedKey(key.Name, random.Next(3) > 0);
            Step();
            foreach (Note note in view.Notes)
                if (first[note.Id] == Note.JUDGEMENT.Max)
                    first[note.Id] = note.Judge;
                else
                    Assert.Equal(first[note.Id], note.Judge);
        }
        Assert.Equal(300, view.JudgementCount.Sum());
        Assert.DoesNotContain('-', Judgements(view));
    }

    [Fact]
    public void A_second_try_is_like_the_first()
    {
        // The tempo change is there for the second round: if 90 were left over from the first, the
        // early notes would come at other times.
        IngameView view = Start(Chart("3 4 0\n4 4 11\n5 4 12\n6 8 0\n7 0 21\n8 0 22", more: "tempo 4800 90 4"));
        for (int i = 0; i < 2; i++)
        {
            RunTo(view, 3.06);
            // The key hits the single note and is still down when the chain starts at 4. A press
            // that is already used does not start a chain, so all the rest is missed.
            DeviceInput.FeedKey(Key.F, true);
            RunTo(view, 4.3);
            DeviceInput.FeedKey(Key.F, false);
            RunToEnd(view);
            Assert.Equal("SMMMMM", Judgements(view));
            // Five notes are missed but life falls by 30 only: one miss for each of the two chains
            // and one for the single note.
            Assert.Equal((70f, 1u, 5), (IngameView.CurrentLifeGauge, view.ComboCountMax, view.JudgementCount[0]));

            view.Reset();
            Assert.Equal(("------", 100f, 0, 0), (Judgements(view), IngameView.CurrentLifeGauge, view.Score.CurrentScore, view.JudgementCount.Sum()));
            view.GameInit();
            // GameInit only sets the play going again; the song runs some frames later, and RunTo
            // would return at once before that.
            while (view.State != IngameView.STATE.Running)
                Step();
        }
    }

    [Fact]
    public void Pauses_with_the_back_key_and_the_window()
    {
        IngameView view = Start(Chart("9 4 0"));
        RunTo(view, 1);
        // The key comes by two ways in one frame and must not open and close the menu at once.
        DeviceInput.FeedKey(Key.Escape, true);
        Step();
        view.OnBack();
        Assert.Equal((true, true), (view.IsPaused, view.IsPauseShown));
        DeviceInput.FeedKey(Key.Escape, false);
        Step(30);
        DeviceInput.FeedKey(Key.Escape, true);
        // The second Escape closes nothing at once but starts a countdown of about 180 frames. The
        // song is still paused after 170 and runs after 12 more.
        Step(170);
        Assert.Equal((true, true), (view.IsPaused, view.IsPauseShown));
        Step(12);
        Assert.Equal((false, false), (view.IsPaused, view.IsPauseShown));

        view.AppSuspend();
        float sec = view.Sequencer!.Sec;
        Step(30);
        view.AppResume();
        Step(30);
        // Coming back must not resume by itself: the song stands at the same second after 30 more
        // frames.
        Assert.Equal((true, sec), (view.IsPaused, view.Sequencer.Sec));

        // What the menu asked is still asked.
        view.OnClickLobbyCheck();
        view.AppSuspend();
        view.AppResume();
        Assert.Equal((true, IngamePaused.ACTIVE.LOBBYPOPUP), (view.IsPaused, view.paused.GetActiveType()));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Another_window_in_front_pauses_whoever_plays_by_hand(bool playsItself)
    {
        IngameView view = Start(Chart("9 4 0"));
        view.IsAutoPlay = playsItself;
        RunTo(view, 1);
        // Tells all components what the window would tell them. Getting the front back does not
        // resume the song, so the menu is still open at the end.
        World.Tell(static component => component.OnWindowFocus(false));
        Step(30);
        World.Tell(static component => component.OnWindowFocus(true));
        Assert.Equal((!playsItself, !playsItself), (view.IsPaused, view.IsPauseShown));
    }

    [Fact]
    public void A_song_without_a_pause_menu_counts_down_when_its_window_is_back()
    {
        IngameView view = Start(Chart("9 4 0"));
        IngameView.IsCustomMode = true;
        RunTo(view, 1);
        // The second loss of the front comes 170 frames into a countdown of about 180. It hides
        // the countdown, and the next one starts from the beginning: had it gone on instead, the
        // song would be running within the last 170 frames.
        foreach (bool isInFront in new[] { false, true, false, true })
        {
            World.Tell(component => component.OnWindowFocus(isInFront));
            Step(170);
            Assert.Equal((true, isInFront), (view.IsPaused, view.countdown.Object.ActiveSelf));
        }
        Step(12);
        Assert.False(view.IsPaused);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_hold_goes_on_for_who_holds_again_after_a_pause(bool isKey)
    {
        IngameView view = Start(Chart("3 4 11\n4 4 12\n5 4 12"));
        RunTo(view, 3.05);
        Hold(true);
        RunTo(view, 3.6);
        view.OnPauseButton();
        // Lifted while the song stands still, the finger does not count as letting go. It is back
        // during the countdown, so the later members stay SuperPerfect instead of falling to Good.
        Hold(false);
        Step(30);
        view.OnClickResume();
        Step(60);
        Hold(true);
        RunToEnd(view);
        Assert.Equal("SSS", Judgements(view));

        void Hold(bool isDown)
        {
            if (isKey)
                DeviceInput.FeedKey(Key.F, isDown);
            else
                DeviceInput.FeedTouch(1, PlayField.ToScreen(view.Field.Lanes.BottomCenPos[4]), isDown ? TouchPhase.Began : TouchPhase.Ended);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_machine_that_stood_still_goes_on_where_it_stopped(bool isGuided)
    {
        using Window window = Window.Open(new() { Headless = true })!;
        IngameView view = Start(Chart("3 4 0\n5 4 0"));
        IngameView.IsCustomMode = isGuided;
        RunTo(view, 1);
        float sec = view.Sequencer!.Sec;
        // The clock leaps a minute ahead, as after a sleep. The song must pause where it was; if
        // it followed the clock, both notes would be over and missed.
        Clock.SetSource(static () => Clock.RealTime + 60);
        Step(60);
        Assert.Equal((IngameView.STATE.Running, true, "--"), (view.State, view.IsPaused, Judgements(view)));
        Assert.Equal(sec, view.Sequencer.Sec, 0.02);
        // Without a menu the countdown comes by itself.
        Assert.Equal(isGuided, view.countdown.Object.ActiveSelf);
    }

    [Fact]
    public void Fingers_are_not_read_while_the_song_stands_still()
    {
        IngameView view = Start(Chart("3 4 0"));
        RunTo(view, 3.05);
        view.Pause();
        DeviceInput.FeedKey(Key.F, true);
        Step(60);
        Assert.Equal("-", Judgements(view));
        Assert.Equal(3.05, view.Sequencer!.Sec, 0.02);
        // Held into the song again, it counts as a press.
        view.Resume();
        Step(2);
        Assert.Equal("S", Judgements(view));
    }
}
