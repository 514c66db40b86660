/*
 * Opens the popup of the time played today, after starting the clock and asking which presents
 * were taken. Notices take its place when nothing counts today or the answer is missing.
 */
using System.Collections;

namespace Lumora;

/// <summary>Shows what the time played today brings.</summary>
public static class PlaytimeAttendanceAssist
{
    /// <param name="callback">Always runs.</param>
    public static Flow<bool> Open(Action? callback = null) => Flow.Run<bool>(Steps, _ => callback?.Invoke());

    private static IEnumerator Steps(Flow<bool> flow)
    {
        // Must come first: it sets TodayPlaytimeData, whose code the request below needs. It does
        // nothing if the clock already runs.
        PlaytimeAttendanceControl.Start();
        if (PlaytimeAttendanceControl.TodayPlaytimeData is null)
        {
            yield return ViewControl.Ask(PopupCodes.CALENDAR_OVER);
            yield break;
        }
        yield return LoadingIndicator.While(PlaytimeAttendanceControl.GetPlaytimeAttendanceInfo());
        // Asks whether an answer for today is held, not whether this call succeeded; an earlier
        // one is enough.
        if (PlaytimeAttendanceControl.IsOver)
            yield return ViewControl.Ask(PopupCodes.TIME_PLAYED_UNKNOWN);
        else
            yield return ViewControl.Ask("Custom/Popup_Playtime");
        flow.End(true);
    }
}
