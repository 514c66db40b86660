/*
 * Plays whole songs from loading to result and back, along with the ways in which this can be
 * interrupted: broken files, restarts, game over, a lost login, a minimised window, the tutorial.
 * PlayRoadTest supplies the short song, the chart file and the helpers; a test writes its chart,
 * calls Play and then advances frames with Step or StepUntil, 60 to the second. Much of the state
 * is static (GameControl, UserControl, SceneControl, IngameLoadingScene.Datas), so a test often
 * starts a second play to show that nothing of the first is left. Most end by checking that no
 * errors were logged.
 */
using static com.vexmoor.project.app.control.SceneControl;

namespace Lumora.Tests.PlayFlow;

public class RoadTest : PlayRoadTest
{
    [Fact]
    public void A_song_leads_to_its_result_and_back_to_where_it_was_chosen()
    {
        Play();
        View.IsAutoPlay = true;
        StepUntil(static () => SceneId == SCENE_TYPE.Result && !IsSceneChanging);
        GameControl.Results results = GameControl.ResultsInstance!;
        Assert.Equal((true, 3, 3, 3, true), (results.IsStageClear, results.SPerfectCount, results.MaxCombo, results.StarCount, results.IsAllSuperPerfect));
        // The cards' scores may differ a little from the total, hence the tolerance of 2.
        Assert.Equal(results.TotalScore, results.CardScoresWithScore.Sum(static it => it.Score), 2.0);
        Assert.Equal(3, GameControl.GetMusicStarCount(Song, Difficult.EASY));

        // The first time it ends the counting.
        StepUntil(static () => SceneInstance!.State == (int)ResultScene.STATE.NoteCountAnim);
        SceneInstance!.Back();
        Step();
        Assert.Equal(results.TotalScore.ToCommaSeparatedStringI(), ((ResultView)SceneInstance.SceneViewComponent!).scoreView.totalScoreText.Value);
        // A popup stands before the result is complete; Back leads out of the scene after it is
        // confirmed.
        Confirm();
        StepUntil(static () => SceneInstance!.State == (int)ResultScene.STATE.Complete);
        SceneInstance.Back();
        StepUntil(static () => SceneId == Home && !IsSceneChanging);
        Assert.Empty(Errors);

        // A guest has nobody else to keep the stars.
        UserControl.Close();
        UserControl.OpenGuest();
        Assert.Equal(3, GameControl.GetMusicStarCount(Song, Difficult.EASY));
    }

    [Fact]
    public void A_chart_without_notes_is_no_achievement()
    {
        // The event on channel 31 remains, but no note does. "All of them super perfect" would
        // hold for zero notes, so this must be ruled out explicitly.
        WriteChart("");
        Play();
        StepUntil(static () => SceneId == SCENE_TYPE.Result);
        Assert.Equal((0, false), (GameControl.ResultsInstance!.StarCount, GameControl.ResultsInstance.IsAllSuperPerfect));
        Assert.Empty(Errors);
    }

    [Fact]
    public void What_is_broken_or_missing_costs_nothing_and_leads_back()
    {
        UserControl.Open(new() { objectID = 5, headphone = 2, tutorialStep = TutorialStep.PROFILE_SETTING });
        foreach (string file in new[] { ChartFile, SongFile })
        {
            // The file is put back after both tries, so that the second round fails because of the
            // song alone and the last Play finds everything whole.
            byte[] whole = File.ReadAllBytes(file);
            File.WriteAllText(file, "SEQ 1\nnonsense");
            LeadsBack();
            File.Delete(file);
            LeadsBack();
            File.WriteAllBytes(file, whole);
        }
        UserControl.Close();
        Play();

        static void LeadsBack()
        {
            // A fade is already running when the loading begins; if it stayed, it would cover the
            // popup that has to be confirmed.
            Fade.Out(Color.White, 0.1f, null, 0);
            StepUntil(static () => Fade.IsActive);
            GameControl.StartPlay(GameControl.PLAYMODE_TYPE.Game, Home);
            StepUntil(static () => SceneId == SCENE_TYPE.IngameLoading && !IsSceneChanging);
            StepUntil(static () => Popup.Focused.IsAlive());
            Assert.False(Fade.IsActive);
            Confirm();
            StepUntil(static () => SceneId == Home && !IsSceneChanging);
            // Both headphones are still there and no play view is left behind.
            Assert.Equal((2, (IngameView?)null), (UserControl.Headphone, IngameView.Instance));
        }
    }

    [Fact]
    public void The_world_s_best_score_is_seen_before_the_play()
    {
        UserControl.Open(new() { objectID = 5, headphone = 2, tutorialStep = TutorialStep.PROFILE_SETTING });
        // The best score belongs to another player, 6 instead of 5, so it cannot come from the
        // player's own records.
        MusicRankingControl.Map[Song] = new(Song, new() { ranking = [new() { objectID = 6, nickname = "ルミ", highscore = 2_269_584 }] });
        GameControl.StartPlay(GameControl.PLAYMODE_TYPE.Game, Home);
        StepUntil(static () => SceneInstance is IngameLoadingScene { State: >= (int)IngameLoadingScene.STATE.Waiting });
        IngameLoadingRecordView best = ((IngameLoadingView)SceneInstance!.SceneViewComponent!).workdRecord;
        Assert.Equal(("ルミ", "2,269,584", true), (best.nickname.nickname[0].Value, best.score.Value, best.score.Object.ActiveSelf));
    }

    [Fact]
    public void A_step_of_the_loading_that_fails_leads_back()
    {
        GameControl.StartPlay(GameControl.PLAYMODE_TYPE.Game, Home);
        StepUntil(static () => IngameLoadingScene.Datas?.LoadedContext is not null);
        // Closes the engine under a chart that has just been loaded, so a later step of the
        // loading fails. Here errors are expected in the log.
        seq.seq_close();
        StepUntil(static () => Popup.Focused.IsAlive());
        Assert.NotEmpty(Errors);
        Confirm();
        StepUntil(static () => SceneId == Home && !IsSceneChanging);
    }

    [Fact]
    public void A_play_can_be_left_and_started_again_at_any_moment()
    {
        // After 1 frame nothing has happened yet; after 250, about 4 s, the first note at 2880 /
        // 960 = 3 s has normally gone by and its judgement must be undone by the restart.
        foreach (int frames in new[] { 1, 250 })
        {
            Play();
            Step(frames);
            View.OpenPausePopup();
            View.OnClickGameRestart();
            // Whoever presses everything at once still takes one way.
            View.OnClickSelectMusic();
            View.OnClickLobby();
            // The pause has to end first, since the state may still be Running from before the
            // restart.
            StepUntil(static () => !View.IsPaused);
            StepUntil(static () => View.State == IngameView.STATE.Running);
            Assert.Equal(SCENE_TYPE.Ingame, SceneId);
            Assert.All(View.Notes, static note => Assert.False(note.IsJudged));

            View.OpenPausePopup();
            View.OnClickSelectMusic();
            StepUntil(static () => SceneId == Home && !IsSceneChanging);
        }
        // While it loads, too: what comes late belongs to nobody.
        GameControl.StartPlay(GameControl.PLAYMODE_TYPE.Game, Home);
        // Leaves when the chart is there but the loading is not over; Settle lets the rest arrive,
        // and the audio must not be kept.
        StepUntil(static () => IngameLoadingScene.Datas.LoadedContext is not null);
        Switch(Home);
        Settle();
        Assert.Null(IngameLoadingScene.Datas.LoadedAudio);
        Play();
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_life_that_runs_out_ends_the_play_once()
    {
        // Twenty notes, a quarter of a second apart from the first second on, which nobody hits:
        // enough misses to empty the life before the song ends.
        WriteChart(string.Join('\n', Enumerable.Range(0, 20).Select(static i => $"event {960 + i * 240} 4 2 0 0")));
        Play();
        StepUntil(static () => View.IsGameOver);
        float sec = View.Sequencer!.Sec;
        // In another second neither the song moves on nor is the failure counted again.
        Step(60);
        Assert.Equal((true, sec, 1), (View.gameOver.ActiveInHierarchy, View.Sequencer.Sec, GameControl.GetStageFailedCount(Song, Difficult.EASY)));

        View.ShowContinuePopup();
        View.OnClickAdContinue();
        // Hidden by hand, so that the wait for it below is met by the second game over and not by
        // what is left of the first.
        View.gameOver.SetActive(false);
        StepUntil(static () => !View.IsPaused);
        Assert.False(View.IsGameOver);
        StepUntil(static () => View.gameOver.ActiveInHierarchy);
        Assert.True(View.Renderer.IsLifeEmpty);
        // Whoever wanted a pause in this moment has not seen it yet.
        Press(Key.Escape);
        Step(60);
        Assert.Equal(SCENE_TYPE.Ingame, SceneId);
        // The first Escape, pressed just as the game over appeared, was ignored; a second later
        // the same key leads out.
        Press(Key.Escape);
        StepUntil(static () => SceneId == Home && !IsSceneChanging);

        // Having gone on once says nothing about the next play.
        Play();
        Assert.False(GameControl.IsContinued);
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Fixed seeds make the random input repeatable, so a failure can be looked at again.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Whatever_is_pressed_every_note_is_judged_once(int seed)
    {
        // Sixty notes 96 ticks, 0.1 s, apart over channels 0, 4, 8 and 12; out of eight, five have
        // value 0, one 11 and two 12.
        WriteChart(string.Join('\n',
            Enumerable.Range(0, 60).Select(static i => $"event {960 + i * 96} {i % 4 * 4} 2 {(i % 8) switch { 5 => 11, 6 or 7 => 12, _ => 0 }} 0")));
        Play();
        Random chance = new(seed);
        Key[] keys = [Key.D, Key.F, Key.J, Key.K, Key.Space, Key.Escape];
        int judged = 0;
        // The play may end by itself or by a game over; 3000 frames, 50 s, are the upper bound if
        // it hangs in a pause.
        for (int frame = 0; frame < 3000 && IngameView.Instance is { State: IngameView.STATE.Running, IsGameOver: false } view; frame++)
        {
            // Escape is the sixth key and is within reach in one draw of 30, so pauses stay rare.
            // Keys may go up without having gone down.
            for (int i = 0; i < 4; i++)
                DeviceInput.FeedKey(keys[chance.Next(chance.Next(30) == 0 ? 6 : 5)], chance.Next(2) == 0);
            // Finger and phase are drawn independently, so a touch can end or move without having
            // begun.
            DeviceInput.FeedTouch(chance.Next(5), new(chance.Next(1704), chance.Next(300)), (TouchPhase)chance.Next(5));
            if (chance.Next(200) == 0)
                DeviceInput.FeedLoss();
            // Closes the pause menu after 100 frames on average, as the song would otherwise stand
            // still for the rest of the run.
            if (chance.Next(100) == 0 && view.paused.GetActiveType() == IngamePaused.ACTIVE.ACTIVATES)
                view.OnClickResume();
            Step();
            int now = view.JudgementCount.Sum();
            // The count may not fall or exceed the number of notes, and below it must match the
            // notes marked as judged; a note judged twice would make the two differ.
            Assert.InRange(now, judged, view.PlayNoteCount);
            judged = now;
            Assert.Equal(now, view.Notes.Count(static note => note.IsPlayNote && note.IsJudged));
        }
        Assert.True(judged > 0);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Nothing_stays_open_of_a_play_that_was_left_while_it_loaded()
    {
        IngameLoadingDatas datas = IngameLoadingScene.Datas;
        // Three points at which different things are already loaded: cards, some of the sounds,
        // the fever table.
        foreach (Func<bool> moment in new Func<bool>[] { () => datas.LoadedCardAtlasSprites.Count > 0, () => datas.LoadedIngameSfxs.Count > 3,
            () => datas.LoadedFeverTable is not null })
        {
            GameControl.StartPlay(GameControl.PLAYMODE_TYPE.Game, Home);
            StepUntil(() => SceneId == SCENE_TYPE.IngameLoading && !IsSceneChanging && moment());
            Switch(Home);
            Settle();
            // What was loaded before leaving and what arrived after it must both have been let go.
            Assert.Equal((null, null, 0), (datas.LoadedAudio, datas.LoadedContext, datas.LoadedIngameSfxs.Count));
        }
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_card_that_comes_with_the_end_of_the_song_has_its_name()
    {
        // The song ends after as many measures as a card stays.
        WriteChart(string.Join('\n', Enumerable.Range(0, 20).Select(static i => $"event {960 + i * 240} {i % 4 * 4} 2 0 0")));
        Play();
        View.IsAutoPlay = true;
        StepUntil(static () => View.State == IngameView.STATE.EndingRaveFinal);
        Step(30);
        // The chart is 7680 / 1920 = 4 measures long. The card has changed once, and the name
        // shown must be that of the new front card.
        Assert.Equal((1, IngameLoadingScene.Datas.LoadedCardNames[View.CardFrontIndex]), (View.CardIndexer, View.Renderer.CardName.Value));
    }

    [Fact]
    public void Whoever_loses_the_login_during_a_song_is_told_and_led_to_the_title()
    {
        Play();
        View.IsAutoPlay = true;
        UserControl.Close();
        // The popup alone is not enough: the fade must be over before it is confirmed.
        StepUntil(static () => Popup.IsShown && !Fade.IsActive);
        Confirm();
        StepUntil(static () => Restart.IsRestarting);
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(IngameView.STATE.EndingRaveFinal)]
    [InlineData(IngameView.STATE.Ending)]
    [InlineData(IngameView.STATE.Running)]
    public void A_scene_that_is_opened_over_a_play_stays(IngameView.STATE during)
    {
        WriteChart(string.Join('\n', Enumerable.Range(0, 20).Select(static i => $"event {960 + i * 240} {i % 4 * 4} 2 0 0")));
        Play();
        View.IsAutoPlay = true;
        StepUntil(() => View.State == during);
        // While running, the play is already on its own way out when the other scene is opened, so
        // two changes of scene meet.
        if (during == IngameView.STATE.Running)
            View.OnClickSelectMusic();
        Switch(Home);
        // Five seconds, in which an ending still under way would have had time to fade out, open
        // the result or store stars.
        Step(300);
        // No fade of the play may cover it.
        Assert.Equal((Home, false, 0), (SceneId, Fade.IsActive, GameControl.GetMusicStarCount(Song, Difficult.EASY)));
        Assert.Empty(Errors);
    }

    [Fact]
    public void Music_of_the_menus_goes_on_after_the_window_was_minimised()
    {
        MiniAudioCS music = BgmPlayer.PlaySingle(AssetControl.BGM_MAIN)!;
        Step(90);
        // After 90 frames it is past 1 s, so music that began again from 0 would be noticed.
        float sec = MiniAudioCS.GetSecTime(music.Handle);
        SystemControl.AppSuspend();
        Step(60);
        SystemControl.AppResume();
        Assert.Equal((true, sec), (sec > 1, MiniAudioCS.GetSecTime(music.Handle)));
        Step(30);
        // Half a second for 30 frames: it goes on from where it stopped and does not catch up on
        // the time away.
        Assert.Equal(sec + 0.5f, MiniAudioCS.GetSecTime(music.Handle), 0.05f);
    }

    [Fact]
    public void A_minimised_window_waits_in_the_pause_menu()
    {
        Play();
        Step(60);
        Assert.True(ScreenInfo.KeepsSharpness);
        SystemControl.AppSuspend();
        float sec = View.Sequencer!.Sec;
        Step(30);
        SystemControl.AppResume();
        // Coming back does not resume the song; it waits in the menu at the second at which it was
        // left.
        Step(60);
        Assert.Equal((true, sec, false), (View.IsPauseShown, View.Sequencer.Sec, ScreenInfo.KeepsSharpness));

        View.OnClickResume();
        Step(60);
        // Away again during the countdown: it begins anew.
        SystemControl.AppSuspend();
        SystemControl.AppResume();
        // 240 frames outlast a countdown, for which 200 suffice below. Still being paused
        // therefore shows that coming back needs another OnClickResume.
        Step(240);
        Assert.Equal((true, sec), (View.IsPaused, View.Sequencer.Sec));
        View.OnClickResume();
        Step(200);
        Assert.True(View.Sequencer.Sec > sec);
    }

    [Fact]
    public void A_song_waits_for_whoever_looked_elsewhere_while_it_was_loaded()
    {
        GameControl.StartPlay(GameControl.PLAYMODE_TYPE.Game, Home);
        StepUntil(static () => SceneId == SCENE_TYPE.IngameLoading && !IsSceneChanging);
        // Only the loss of focus is told, without its return, so the song must open paused at 0.
        World.Tell(static component => component.OnWindowFocus(false));
        StepUntil(static () => SceneId == SCENE_TYPE.Ingame && IngameView.Instance is { State: IngameView.STATE.Running });
        Step(60);
        Assert.Equal((true, 0f), (View.IsPauseShown, View.Sequencer!.Sec));

        // Only once.
        View.OnClickSelectMusic();
        StepUntil(static () => SceneId == Home && !IsSceneChanging);
        // The lost focus must have been used up by the first play.
        Play();
        Assert.False(View.IsPauseShown);
    }

    [Fact]
    public void A_pause_before_the_song_neither_begins_nor_skips_it()
    {
        GameControl.StartPlay(GameControl.PLAYMODE_TYPE.Game, Home);
        StepUntil(static () => SceneId == SCENE_TYPE.Ingame && IngameView.Instance is { State: IngameView.STATE.Intro });
        Press(Key.Escape);
        // Ten seconds in which the intro would have run out if the pause did not hold it.
        Step(600);
        Assert.Equal((true, IngameView.STATE.Intro), (View.IsPauseShown, View.State));
        Press(Key.Escape);
        Step(5);
        // Closing the menu ends the pause but does not start the song; the intro still has to
        // finish.
        Assert.Equal((false, false, 0f), (View.IsPauseShown, View.IsPaused, View.Sequencer!.Sec));
        StepUntil(static () => View.State == IngameView.STATE.Running);
        // The song starts from its beginning, so the time spent in the pause was not added.
        Assert.InRange(View.Sequencer.Sec, 0f, 0.1f);
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_first_play_is_guided_to_its_end()
    {
        Play(GameControl.PLAYMODE_TYPE.Tutorial);
        IngameTutorial guide = IngameLoadingScene.Datas.LoadedIngameTutorial!;
        StepUntil(() => guide.State == IngameTutorial.STATE.Step2_1_TouchNote);
        // The title would lead back into it.
        View.OpenPausePopup();
        Assert.False(View.paused.waysOut.ActiveInHierarchy);
        // Begun anew it runs from its start, and can be paused again.
        View.OnClickGameRestart();
        // The state is still Running from before the restart, so the wait has to see it leave
        // before it can see it return.
        StepUntil(static () => View.State != IngameView.STATE.Running);
        StepUntil(static () => View.State == IngameView.STATE.Running);
        Assert.Equal((IngameTutorial.STATE.Step1_Wait, false), (guide.State, View.IsPauseShown));
        View.OnPauseButton();
        Assert.True(View.IsPauseShown);
        View.OnClickResume();
        // Whoever does nothing is told the same again, and the notes come again.
        StepUntil(static () => View.Sequencer!.Measure > 8);
        StepUntil(static () => View.Sequencer!.Measure < 4);
        Assert.Equal((IngameTutorial.STATE.Step2_1_TouchNote, true, false), (guide.State, guide.steps[0].ActiveSelf, View.Notes[1].IsJudged));

        View.IsAutoPlay = true;
        List<(IngameTutorial.STATE State, int Measure)> seen = [];
        // The condition is asked once a frame and also notes the moment at which the guide's state
        // changes.
        StepUntil(() =>
        {
            // Measures are kept in hundredths and counted from 1: a playhead at measure 3.0 gives
            // 300 + 100 = 400.
            if (seen.Count == 0 || seen[^1].State != guide.State)
                seen.Add((guide.State, (int)(View.Sequencer!.Measure * 100) + 100));
            return guide.State == IngameTutorial.STATE.Step6_Congratulations;
        });
        // The states with odd numbers must begin at measures 4, 10, 18 and 24.5, counted from 1,
        // with less than 0.03 of a measure to spare for the frame rate.
        Assert.Equal([400, 1000, 1800, 2450], seen.Where(static it => (int)it.State is 1 or 3 or 5 or 7).Select(static it => it.Measure),
            static (a, b) => Math.Abs(a - b) < 3);
        Assert.True(TutorialControl.InGameTutorialDone);
        guide.OnEnd();
        // A second call must not open another way out. The end also sets the play mode back to
        // Game.
        guide.OnEnd();
        StepUntil(static () => SceneId == Home && !IsSceneChanging);
        Assert.Equal(GameControl.PLAYMODE_TYPE.Game, GameControl.PlayMode);
        Assert.Empty(Errors);
    }
}
