using Lumora.Tests.Net;
using static com.vexmoor.project.app.control.SceneControl;

namespace Lumora.Tests.PlayFlow;

/// <summary>Songs of a player whom the server knows.</summary>
public class StageTest : PlayRoadTest
{
    private readonly StandInServer server;

    public StageTest()
    {
        StepUntil(static () => NetworkControl.IsDone);
        server = new();
        UserControl.Open(new() { objectID = 5, freeHeadphone = 3, tutorialStep = TutorialStep.PROFILE_SETTING });
        TimeControl.Sync(1_800_000_000_000);
        // With the last charge set to the present, no elapsed time is left that could add
        // headphones to the counts compared below.
        UserControl.LastHeadphoneChargeMs = TimeControl.CurrentTimeMs;
        server.On("Game.stageStart", new StageStartResponse { musicID = 77, yearMonth = 202701, startedAt = TimeControl.CurrentTimeMs });
    }

    public override void Dispose()
    {
        server.Dispose();
        base.Dispose();
    }

    [Theory]
    [InlineData(ResponseCode.NOT_ENOUGH_HEADPHONE, SCENE_TYPE.SelectMusic)]
    [InlineData(-8011, Home)]
    public void A_stage_that_the_server_refuses_costs_nothing_and_leads_back(int code, SCENE_TYPE back)
    {
        // The refusal holds for the next start; the later Play gets the constructor's answer
        // again.
        server.Fail("Game.stageStart", code);
        GameControl.StartPlay(GameControl.PLAYMODE_TYPE.Game, Home);
        StepUntil(static () => Popup.Focused is { IsOpened: true });
        Confirm();
        StepUntil(() => SceneId == back && !IsSceneChanging);
        // The refused start was sent, but the count is still 3. The last argument is false for a
        // start that is paid with a headphone.
        Assert.Equal((3, $"[0,\"\",{Song},0,0,false]"), (UserControl.Headphone, server.Params("Game.stageStart")));

        Play();
        // The accepted start takes one headphone, 3 - 1 = 2, and the musicID of the answer becomes
        // the session of the client.
        Assert.Equal((2, 77), (UserControl.Headphone, Client.sessionID));
        // The synced clock lies in the month 202701 that the answer names, so both agree.
        Assert.True(GameControl.IsSameMonth());
    }

    [Fact]
    public void What_the_server_gives_for_a_play_is_shown_and_becomes_the_players()
    {
        server.On("Game.stageComplete", new StageCompleteResponse
        {
            transactionID = 77,
            reward =
            [
                new() { tag = "clearReward", item = PaymentCategory.FREE_RHYTHM_POINT, quantity = 600 },
                new() { tag = "burningTime", item = PaymentCategory.FREE_RHYTHM_POINT, quantity = 50 },
                new() { tag = "elsewhere", item = PaymentCategory.FREE_DIAMOND, quantity = 9 },
            ],
        });
        Play();
        View.IsAutoPlay = true;
        StepUntil(static () => SceneId == SCENE_TYPE.Result && !IsSceneChanging);
        StepUntil(static () => !LoadingIndicator.IsActive);
        SceneInstance!.Back();
        // A new record, and then the rhythm points.
        Confirm();
        StepUntil(static () => Popup.Focused is RewardPopup);
        Confirm();
        StepUntil(static () => SceneInstance!.State == (int)ResultScene.STATE.Complete);
        // The two rhythm point rewards add up, 600 + 50 = 650. The nine diamonds tagged
        // "elsewhere" are not added here, so the diamonds stay at 0.
        Assert.Equal((650, 0, 2), (UserControl.RhythmPoint, UserControl.Diamond, UserControl.Headphone));
        // The third argument is the 77 from the start, which ties the result to its session. Only
        // the beginning is compared; what follows in the parameters is left open.
        Assert.StartsWith($"[0,\"\",77,{GameControl.ResultsInstance!.TotalScore},0,0,0,3,3,0,false,0,0,0,3]", server.Params("Game.stageComplete"),
            StringComparison.Ordinal);

        // Once more costs another ticket; without one there is only the shop.
        ((ResultView)SceneInstance!.SceneViewComponent!).DoEvent(ResultView.EVENT.Retry, null);
        StepUntil(static () => SceneId == SCENE_TYPE.Ingame);
        Assert.Equal(1, UserControl.Headphone);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_locked_song_is_opened_once()
    {
        server.On("Game.stageComplete", new StageCompleteResponse { transactionID = 77 });
        server.On("LeagueWeekly.getRank", new LeagueWeeklyInfo());
        MusicControl.Map[Song] = new(new() { code = Song, group = 18, sound = SongFile, seqEasy = ChartFile, threeStarMaxMiss = 5, isLocked = true });
        // Runs after the locked entry is in the map, so that the mission is worked out with it.
        GameControl.UnlockMission.Update();
        Play();
        Assert.True(IsOpening());
        ((ResultView)SceneInstance!.SceneViewComponent!).DoEvent(ResultView.EVENT.Retry, null);
        StepUntil(static () => SceneId == SCENE_TYPE.Ingame && IngameView.Instance is { State: IngameView.STATE.Running });
        Assert.False(IsOpening());
        Assert.Empty(Errors);

        // Plays the song to its end and confirms the result until it is complete. Returns whether
        // the goal text was shown: true for the first play, which opens the song, and false for
        // the retry.
        static bool IsOpening()
        {
            View.IsAutoPlay = true;
            StepUntil(static () => SceneId == SCENE_TYPE.Result && !IsSceneChanging);
            // Read before the popups are confirmed, while the result scene still shows what it
            // opened with.
            bool isGoal = ((ResultView)SceneInstance!.SceneViewComponent!).scoreView.missionText.Object.ActiveSelf;
            // The condition also acts: each check confirms the popup in front, if there is one
            // that can be confirmed, so the scene can go on to Complete.
            StepUntil(static () =>
            {
                if (Popup.Focused is { IsOpened: true, BtnOkEnable: true } popup)
                    popup.OnOk();
                return SceneInstance!.State == (int)ResultScene.STATE.Complete;
            });
            return isGoal;
        }
    }

    [Theory]
    [InlineData(GameControl.LEAGUE_TYPE.Weekly, true)]
    [InlineData(GameControl.LEAGUE_TYPE.Lumora, false)]
    public void A_bonus_that_follows_a_song_is_free_and_the_song_of_the_day_has_none(GameControl.LEAGUE_TYPE league, bool hasBonus)
    {
        LumoraLeagueControl.Open(new() { curday = 1, musicList = [new() { music = Song, count = 3 }] }, new());
        server.On("LumLeague.vexaStageStart", new LumoraLeagueStartResponse { musicID = 77 });
        server.On("LumLeague.vexaStageComplete", Array.Empty<RecentProvide>());
        server.On("LumLeague.getRank", new LumoraLeagueRank());
        server.On("LeagueWeekly.getRank", new LeagueWeeklyInfo());
        server.On("Game.stageComplete", new StageCompleteResponse { transactionID = 77 });
        // Both cases have this entry for the same song, so only the league mode decides whether a
        // bonus follows.
        HiddenGameControl.Map.Add(1, new(new() { code = 1, musicCode = Song, rate = 1 }));
        GameControl.LeagueMode = league;
        Play();
        // Taken after Play, when the song itself has been paid. An equal count at the end means
        // that the bonus cost nothing.
        int headphones = UserControl.Headphone;
        View.IsAutoPlay = true;
        StepUntil(static () => SceneId == SCENE_TYPE.Result && !IsSceneChanging);
        StepUntil(static () =>
        {
            if (Popup.Focused is { IsOpened: true, BtnOkEnable: true } popup)
                popup.OnOk();
            return SceneInstance!.State == (int)ResultScene.STATE.Complete;
        });
        ((ResultView)SceneInstance!.SceneViewComponent!).DoEvent(ResultView.EVENT.Lobby, null);
        // The "or" belongs to the pattern, so the scene change must be over for Ingame as well as
        // for Lobby.
        StepUntil(static () => SceneId is SCENE_TYPE.Ingame or SCENE_TYPE.Lobby && !IsSceneChanging);
        Assert.Equal((hasBonus, headphones), (SceneId == SCENE_TYPE.Ingame, UserControl.Headphone));
        if (hasBonus)
            Assert.Equal($"[0,\"\",{Song},0,0,true]", server.Params("Game.stageStart"));
    }

    [Fact]
    public void Whoever_has_not_cleared_a_song_keeps_the_keys_and_sees_the_goal_and_what_another_try_takes()
    {
        // Twenty events at 960, 1200 and so on up to 5520. Nobody touches them and autoplay is not
        // switched on, so the play ends in game over.
        WriteChart(string.Join('\n', Enumerable.Range(0, 20).Select(static i => $"event {960 + i * 240} 4 2 0 0")));
        Play();
        View.Renderer.KeysSec = 0;
        StepUntil(static () => View.gameOver.ActiveInHierarchy);
        // One of three headphones went into this play, which is why 2 are shown as held. The keys
        // are still half visible, as the song has no record yet.
        Assert.Equal((0.5f, "1,000,000", "所持 2"), (View.Renderer.Keys.Alpha, View.Renderer.TopMission.Value, View.gameOverCost.held.Value));

        // Gives the song a cleared record before the retry; this is what makes the alpha of the
        // keys 0 instead of 0.5 below.
        GameControl.SetRecord_ForClient(Song, 200_000, TimeControl.RealTimeMs, ScoreGrade.EASY_ONE_STAR, null, null, isAllSuperPerfect: false);
        View.OnClickRetry();
        StepUntil(static () => IngameView.Instance is { State: IngameView.STATE.Running, IsGameOver: false });
        View.Renderer.KeysSec = 0;
        Step(2);
        Assert.Equal((0f, 1), (View.Renderer.Keys.Alpha, UserControl.Headphone));
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_rehearsal_has_the_bonus_of_an_anniversary_only_while_it_is_switched_on()
    {
        MusicControl.Data music = new(new() { releaseDate = TimeControl.CurrentTimeMs });
        GameControl.SelectedRehearsal = Rehearsal.REHEARSAL;
        // Sets the switch, works the bonus out anew and reads it. The value is shared state, so it
        // must be recalculated after each change of the switch.
        double With(RehearsalRelease choice)
        {
            GameControl.SelectedRehearsalRelease = choice;
            GameControl.SetAnniversaryValue(music);
            return GameControl.AnniversaryBonusValue;
        }

        // The tuple is evaluated from left to right, so the bonus is first switched on and then
        // has to fall back to 0.
        Assert.Equal((1, 0), (With(RehearsalRelease.RELEASE_ON), With(RehearsalRelease.RELEASE_OFF)));
    }

    [Fact]
    public void Whoever_fails_a_song_without_a_headphone_left_is_offered_the_free_one()
    {
        server.On("Promotion.getAdminInfo", new ADInfo[] { new() { code = (int)ADType.GamePlay, isEnable = true } });
        server.On("Promotion.provideAdminReward", Array.Empty<RecentProvide>());
        // Fetches the list registered above; it has to come after the answers are set, and before
        // the retry that makes the offer.
        ADControl.GetAdminInfo(null);
        WriteChart(string.Join('\n', Enumerable.Range(0, 20).Select(static i => $"event {960 + i * 240} 4 2 0 0")));
        Play();
        // Emptied only after the play has begun, so the start is paid normally and the retry finds
        // nothing.
        UserControl.FreeHeadphone = 0;
        StepUntil(static () => View.gameOver.ActiveInHierarchy);
        View.OnClickRetry();
        StepUntil(static () => SceneId == Home && Popup.Focused is { IsOpened: true });
        // Accepts the offer. The start that follows carries true as its last argument, unlike a
        // paid one.
        Confirm();
        StepUntil(static () => SceneId == SCENE_TYPE.Ingame);
        Assert.Equal($"[0,\"\",{Song},0,0,true]", server.Params("Game.stageStart"));
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_play_that_the_server_has_let_in_is_not_stopped_by_a_ticket_that_is_missing_here()
    {
        UserControl.FreeHeadphone = 0;
        Play();
        // The count stays at 0 and does not become -1, although the server let the play in.
        Assert.Equal(0, UserControl.Headphone);
        Assert.Empty(Errors);
    }
}
