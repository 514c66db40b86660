using System.Collections;

namespace Lumora;

// The league for which a song is played, and the way to the hub of all.
public partial class SelectMusicScene
{
    private void BindLeagues()
    {
        view.BindEvent(SelectMusicView.EVENT.WeeklyLeague, (_, _) =>
        {
            SoundFx.Play(AssetControl.SOUND_SELECT);
            LeagueAssist.Open(LeaguePopup.TYPE.WeeklyLeague, _ => ShowLeague());
        });
        view.BindEvent(SelectMusicView.EVENT.Weekly, (_, _) => OnLeague(GameControl.LEAGUE_TYPE.Weekly));
        view.BindEvent(SelectMusicView.EVENT.Lumora, (_, _) => OnLeague(GameControl.LEAGUE_TYPE.Lumora));
        view.BindEvent(SelectMusicView.EVENT.Arena, (_, _) => OnLeague(GameControl.LEAGUE_TYPE.Arena));
        Listen<string, object[]>("com.vexmoor.leaguerank.refresh", _ => ShowLeague());
        ShowLeague();
    }

    protected void ShowLeague() => view.ShowLeague(GameControl.LeagueMode);

    private void OnLeague(GameControl.LEAGUE_TYPE league)
    {
        // The choice goes on only where the way there is open.
        ShowLeague();
        if (State != (int)STATE.WaitDone || league == GameControl.LeagueMode)
            return;
        SoundFx.Play(AssetControl.SOUND_SELECT);
        if (league == GameControl.LEAGUE_TYPE.Arena)
            view.StartTask(GoToArena());
        else
            GoTo(league);
    }

    /// <summary>Who is not in the arena yet can enter it in the hub.</summary>
    private IEnumerator GoToArena()
    {
        if (ArenaControl.IsUserArenaEnd)
        {
            yield return view.StartTask(LeaveArena());
            yield break;
        }
        if (!UserControl.IsArenaEntered)
            yield return LeagueAssist.Open(LeaguePopup.TYPE.Arena);
        if (UserControl.IsArenaEntered)
            GoTo(GameControl.LEAGUE_TYPE.Arena);
    }

    private void GoTo(GameControl.LEAGUE_TYPE league)
        => LeaveFor(league == GameControl.LEAGUE_TYPE.Lumora ? SceneControl.SCENE_TYPE.SelectMusicLum : SceneControl.SCENE_TYPE.SelectMusic,
            () => GameControl.LeagueMode = league);

    /// <summary>What has come of it is told in the lobby.</summary>
    private IEnumerator LeaveArena()
    {
        yield return ViewControl.Ask(PopupCodes.ARENA_TIME_OVER, ArenaControl.GetArenaName(LeagueWeeklyClass.CLASS_M3));
        LeaveFor(SceneControl.SCENE_TYPE.Lobby);
    }
}
