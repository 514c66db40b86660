/*
 * Goes through the choice of the day's song in three stages: a failed load that leads back to the
 * lobby, a week in which only today's song can be started, and a change of that song for diamonds.
 * Enter sets the league mode and opens the scene, which happens twice, so View is read anew from
 * the running scene on each use.
 */
using Lumora.Server;

namespace Lumora.Tests.Music;

/// <summary>The choice of a song in the league of one song a day.</summary>
public sealed class LeagueSongTest : GameTest
{
    /// <summary>
    /// The failure is spent on the first Enter; the second gets its songs.
    /// </summary>
    public LeagueSongTest() : base("--fail", "LumLeague.getWeekPlayMusic=-1001")
    {
        LogIn();
        // The lobby has nothing to tell.
        ViewControl.IsEscapeTitle = false;
    }

    private static SelectMusicView View => (SelectMusicView)SceneControl.SceneInstance!.SceneViewComponent!;

    private static void Enter()
    {
        GameControl.LeagueMode = GameControl.LEAGUE_TYPE.Lumora;
        SceneControl.OpenScene(SceneControl.SCENE_TYPE.SelectMusicLum);
        StepUntil(static () => SceneControl.SceneInstance is SelectMusicLumScene { State: (int)SelectMusicScene.STATE.WaitDone });
        Step(30);
    }

    [Fact]
    public void Todays_song_is_played_and_can_be_another_one_for_diamonds()
    {
        UserControl.Me!.freeDiamond = 15;
        using (PlayerStore store = new(Path.Combine(AppFolders.Persistent, "server", "players.db")))
        {
            // The server keeps its own record of the player, so the 15 diamonds have to stand
            // there as well as in the game. The using closes the store before the league is
            // entered.
            PlayerState player = new(store, UserControl.ObjectID);
            player.Me.freeDiamond = 15;
            player.Save();
        }
        // Without the songs of the week the way leads back.
        Enter();
        StepUntil(static () => Popup.Focused is { IsOpened: true });
        Popup.Focused!.OnOk();
        StepUntil(static () => SceneControl.SceneInstance is LobbyScene && !SceneControl.IsSceneChanging);
        Assert.False(GameControl.IsLeagueModeLumora);

        Enter();
        LumoraLeagueControl.MusicData week = LumoraLeagueControl.Music!;
        MusicControl.Data before = week.TodayMusicData!;
        Assert.Equal((7, before, "3/3", true), (week.MusicDataArray.Length, GameControl.SelectedMusic, View.playCostText[0].Value, View.btnStart.Interactable));

        // Other days are only to be looked at.
        View.slotView.JumpToDataIndex(week.Today == 1 ? 1 : 0, isTween: false);
        StepUntil(static () => !View.btnStart.Interactable);
        Assert.Equal(before, GameControl.SelectedMusic);
        // Today counts from 1 and the index from 0: on day 3 the way goes to index 0 and back to
        // 2, on day 1 to index 1 and back to 0.
        View.slotView.JumpToDataIndex(week.Today - 1, isTween: false);
        StepUntil(static () => View.btnStart.Interactable);

        Do("""
            press looks/changeMusic
            wait popup Popup_Change_Music
            press "変更する"
            wait gone "変更する"
            """);
        StepUntil(static () => UserControl.Diamond == 5);
        Assert.NotEqual(before, GameControl.SelectedMusic);
        Do("""
            press "確認"
            seconds 1
            press looks/changeMusic
            press "変更する"
            """);
        // The second change costs more than the player has.
        StepUntil(static () => Popup.Focused is not (null or ChangeMusicPopup));
        // The first change took 10 of the 15. The refused one leaves the 5 and the count of
        // changes as they were.
        Assert.Equal((5, 1), (UserControl.Diamond, LumoraLeagueControl.Music!.TodayMusicInfo!.changeCount));
    }
}
