/*
 * Plays the league of the day against a local server that is restarted with a call to fail or to
 * delay. Do drives the screen by short scripts, while AtServer opens the player's saved state
 * directly, to prepare a case or to compare it with the game. Both tests check that money,
 * headphones and plays stay right when a call is refused or its answer is lost.
 */
using Lumora.Server;

namespace Lumora.Tests.Leagues;

/// <summary>The league of the day where its server refuses or ends.</summary>
public sealed class DayLeagueTest : GameTest
{
    public DayLeagueTest()
    {
        LogIn();
        // The lobby has nothing to tell.
        ViewControl.IsEscapeTitle = false;
    }

    /// <summary>
    /// The order counts: below, Item1 is diamonds and Item3 coins, and the saved player is compared
    /// in the same order.
    /// </summary>
    private static (int, int, int) Money => (UserControl.Diamond, UserControl.RhythmPoint, UserControl.VexaCoin);

    [Fact]
    public void A_song_that_the_server_refuses_leads_back_with_the_reason()
    {
        (int Code, string Words)[] refusals =
        [
            (ResponseCode.NOT_ENOUGH_HEADPHONE, "ヘッドホンが足りません"),
            (ResponseCode.NOT_ENOUGH_DIAMOND, "ダイヤが足りません"),
            (ResponseCode.ARENA_IS_NOT_PROGRESS, "日付が変わりました"),
        ];
        GameControl.LeagueMode = GameControl.LEAGUE_TYPE.Lumora;
        SceneControl.OpenScene(SceneControl.SCENE_TYPE.SelectMusicLum);
        foreach ((int code, string words) in refusals)
        {
            // Each refusal has to lead back to the song selection, as the next round presses start
            // there again.
            LocalServer.StartAgain("--fail", $"LumLeague.vexaStageStart={code}");
            Do($"""
                wait scene SelectMusicLumScene
                press btnStart
                wait text "{words}"
                back to SelectMusicLumScene
                """);
            Assert.True(GameControl.IsLumoraLeague);
        }
        // Three refused starts have cost neither a headphone nor a play.
        Assert.Equal((5, 0), (UserControl.Headphone, LumoraLeagueControl.Music!.PlayCount));
    }

    [Fact]
    public void A_reward_is_neither_lost_nor_given_twice()
    {
        AtServer(static it =>
        {
            // An ended week is written straight into the save: it began seven days before the
            // current one and has one play on each day.
            it.Lumora.Ended = new()
            {
                Week = ServerTime.WeekOf(ServerTime.DayOf(TimeControl.CurrentTimeMs)).AddDays(-7),
                Days = [.. Enumerable.Range(0, 7).Select(static _ => new LumoraLeagueMusic.MusicInfo { count = 1, score = 100_000_000 })],
            };
            it.Save();
            return 0;
        });
        (int, int, int) before = Money;
        Flow<int> standing = Flow.Of<int>(LumoraLeagueControl.GetRank);
        StepUntil(() => standing.IsDone);
        // The refusals run one after another on the same ended week, so none of them may use up
        // the reward that is claimed afterwards.
        foreach (int code in (int[])[ResponseCode.LEAGUE_NOT_OVER, ResponseCode.LEAGUE_NOT_PLAYED, ResponseCode.LEAGUE_REWARD_TAKEN])
        {
            LocalServer.StartAgain("--fail", $"LumLeague.getVexaStageReword={code}");
            Flow<bool> refused = LumLeagueEndAssist.Open();
            Do("""
                wait text "特典を受け取れませんでした"
                press "確認"
                """);
            StepUntil(() => refused.IsDone);
            Assert.Equal((false, before), (refused.Answer, Money));
        }

        // The server settles the reward but holds back its answer. It is killed as soon as the
        // settled state is saved, so the game cannot know whether the reward was given and must
        // ask again.
        LocalServer.StartAgain("--fail", "LumLeague.getVexaStageReword=wait60");
        Flow<bool> claim = LumLeagueEndAssist.Open();
        StepUntil(static () => AtServer(static it => it.Lumora.Ended!.IsSettled));
        LocalServer.Running!.Kill();
        LocalServer.StartAgain("--fail", "");
        Do("""
            press "再試行"
            wait popup Popup_LumLeague_Ranking
            press "確認"
            wait popup Popup_Reward
            """);
        // How many popups still follow is left open; whichever has the focus is confirmed until
        // the claim is done.
        StepUntil(() =>
        {
            Popup.Focused?.OnOk();
            return claim.IsDone;
        });
        // The reward of 60 diamonds and 10 coins has arrived exactly once, although it was asked
        // for twice.
        Assert.Equal((before.Item1 + 60, before.Item2, before.Item3 + 10), Money);
        Player saved = AtServer(static it => it.Me);
        // The save keeps two amounts of each currency, and the game shows their sum.
        Assert.Equal(Money, (saved.diamond + saved.freeDiamond, saved.rhythmPoint + saved.freeRhythmPoint, saved.vexaCoin + saved.freeVexaCoin));
        Assert.False(LumoraLeagueControl.Rank!.IsReceivedReward);
    }

    /// <summary>
    /// Opens the database for a single look and closes it again. Changes last only if the callback
    /// calls Save; a callback that merely changes something returns any value.
    /// </summary>
    private static T AtServer<T>(Func<PlayerState, T> look)
    {
        using PlayerStore store = new(Path.Combine(AppFolders.Persistent, "server", "players.db"));
        return look(new(store, UserControl.ObjectID));
    }
}
