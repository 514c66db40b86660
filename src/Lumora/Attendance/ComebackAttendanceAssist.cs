using System.Collections;

namespace Lumora;

/// <summary>Greets a player who has come back after a long absence, with a present a day. The server says when.</summary>
public static class ComebackAttendanceAssist
{
    private const int Kind = 36011001;

    /// <param name="callback">Always runs; told whether there was a present.</param>
    public static Flow<bool> Open(Action<bool>? callback = null) => Flow.Run<bool>(Steps, callback);

    private static IEnumerator Steps(Flow<bool> flow)
    {
        while (Client.isComebackAttendance)
        {
            DateTime day = TimeControl.CurrentTime.Date;
            ComebackResponse? answer = null;
            yield return LoadingIndicator.While(Attendance.comebackAttendanceGetAndTake((_, it) => answer = it));
            Client.isComebackAttendance = false;
            if (answer is not { status: { } status, take.Count: > 0 })
                break;
            // Whatever closes the popup collects what is the player's already.
            yield return ViewControl.Ask("Custom/Popup_Comeback_Attendance", new ComebackAttendancePopup.Params { status = status, backBtnIsOk = true });
            yield return RewardRoad.Show(answer.take, texts: Kind);
            flow.End(true);
            // The next day has begun meanwhile.
            Client.isComebackAttendance = TimeControl.CurrentTime.Date > day;
        }
    }
}
