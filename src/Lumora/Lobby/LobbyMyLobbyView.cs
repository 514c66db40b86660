using System.Globalization;

namespace Lumora;

/// <summary>The player's own corner of the lobby: the leagues, and shortcuts to what runs for them.</summary>
public sealed class LobbyMyLobbyView : View
{
    public enum EVENT
    {
        /// <summary>The shop for backgrounds.</summary>
        Store = 1,
        StarPass = 4,
        Membership,
        League,
        Arena = 12,
        LumLeague,
        Attendance,

        /// <summary>The calendars of events, and those for the player alone.</summary>
        EventAttendance,
        Playtime,
    }

    private const int ClassAndRank = 181412024, ArenaRuns = 91000127, LumoraLeague = 21700030;

    /// <summary>The class in the league of the week, and the place there.</summary>
    public Text leagueRankText = null!;

    /// <summary>The place in the league of the day.</summary>
    public Text lumoraRankText = null!;

    /// <summary>Says that one runs.</summary>
    public Text arenaText = null!;

    /// <summary>The player has one of them here: the leagues, or what is up.</summary>
    public SceneObject leagues = null!;
    public LobbyMyLobbyInfoView myLobbyInfoView = null!;

    public SceneObject starPassButtonObj = null!, seasonNewMark = null!, storeNewMark = null!, membershipButtonObj = null!;
    public SceneObject eventAttendanceButtonObj = null!, eventAttendanceNewMark = null!, playtimeButtonObj = null!, playtimeNewMark = null!;

    public override void Refresh()
    {
        bool isOwnLobby = UserControl.IsOpened && GameControl.MyLobbyTypeState == 1;
        leagues.SetActive(!isOwnLobby);
        myLobbyInfoView.Object.SetActive(isOwnLobby);
        myLobbyInfoView.Refresh();
        ShowRank();
        arenaText.Value = ArenaInfoControl.FindArenaDataOpen(LeagueWeeklyClass.CLASS_M3) is null ? "" : LocaleControl.GetString(ArenaRuns);
        storeNewMark.SetActive(MyLobbyControl.HasNewItem);
        membershipButtonObj.SetActive(UserControl.GetMembershipRewardCount() > 0);
    }

    /// <summary>What pays for days and minutes is there while it runs, and says when something waits.</summary>
    public void ShowPresents()
    {
        eventAttendanceButtonObj.SetActive(EventAttendanceControl.IsRunning);
        eventAttendanceNewMark.SetActive(EventAttendanceControl.IsNewMark);
        playtimeButtonObj.SetActive(PlaytimeAttendanceControl.TodayPlaytimeData is not null);
        playtimeNewMark.SetActive(PlaytimeAttendanceControl.IsNewMark);
    }

    public void ShowRank()
    {
        leagueRankText.Value = Write(LeagueControl.ClassName, LeagueControl.MyRanking?.Place ?? 0);
        lumoraRankText.Value = Write(LocaleControl.GetString(LumoraLeague), (LumoraLeagueControl.Rank?.Rank ?? -1) + 1);

        static string Write(string league, long place) =>
            place < 1 ? league : string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(ClassAndRank), league, place);
    }

    /// <summary>Called by the layout.</summary>
    private void OnPress(EVENT pressed) => DoEvent(pressed, null);
}
