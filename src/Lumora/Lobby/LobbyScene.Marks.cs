/*
 * Keeps the marks, badges and ranks of the lobby in step with what the controls know. OnOpen calls
 * ListenForMarks once the view is there, which ties each broadcast to a small method that reads
 * the current state and writes it to the view. Welcome calls ShowMarks to set the first state when
 * the greeting ends.
 */
namespace Lumora;

// What tells the player that something new waits behind a button.
public partial class LobbyScene
{
    /// <summary>New cards alone are no reason: they come each day.</summary>
    private static bool HasNewInCollection => CardBookControl.IsCollectionNewMark || LiveThemeControl.IsNew;

    /// <summary>
    /// Needs the view to be set: handlers such as view.myLobbyView.Refresh are tied to their object
    /// here, at registration.
    /// </summary>
    private void ListenForMarks()
    {
        Hear("com.vexmoor.news.update", ShowNews);
        Hear("com.vexmoor.account.user.message", ShowMessageMark);
        Hear("com.vexmoor.account.user.lobby.message", ShowMessageMark);
        Hear("com.vexmoor.lobby.missionNewMark", ShowMissionMark);
        Hear("com.vexmoor.event.refresh", ShowMissionMark);
        Hear("com.vexmoor.event.refresh", ShowPassMark);
        Hear("com.vexmoor.account.user.membership", view.myLobbyView.Refresh);
        Hear("com.vexmoor.livethemecard.refresh", ShowOwnCorner);
        Hear(LiveThemeControl.GetKey, ShowOwnCorner);
        Hear("com.vexmoor.autograph.lobby.refresh", ShowSignature);
        Hear("com.vexmoor.leaguerank.refresh", view.myLobbyView.ShowRank);

        // Drops the arguments of the message, since the handlers ask the controls themselves.
        void Hear(string what, Action show) => Listen<string, object[]>(what, _ => show());
    }

    private void ShowOwnCorner()
    {
        view.myLobbyView.Refresh();
        view.cardArea.Refresh();
    }

    /// <summary>
    /// Leaves out the own corner and the news, which Welcome shows by separate calls.
    /// </summary>
    private void ShowMarks()
    {
        ShowMessageMark();
        ShowMissionMark();
        ShowPassMark();
        ShowSignature();
    }

    private void ShowMissionMark()
    {
        view.missionNewMark.SetActive(MissionControl.IsNew);
        view.eventMark.SetActive(EventManagementAssist.IsNewMark);
        // Null is passed while the navigator is not wanted.
        view.missionNavigator.Show(EventManagementControl.IsMissionNavigator ? EventManagementControl.SpecialEvent : null);
    }

    private void ShowPassMark() => view.myLobbyView.seasonNewMark.SetActive(StarPassControl.IsTotalNewMark);

    private void ShowMessageMark() => view.messageNewMark.Show(MessageControl.NewCount);

    /// <summary>An artist signs the way to the songs for those who have put the pack on.</summary>
    private void ShowSignature() => view.SetReadyBtn(ArtistPackDataControl.SignatureOn(0));
}
