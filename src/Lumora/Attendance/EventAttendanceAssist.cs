/*
 * Leads the player through one or more calendars in turn. Both Open methods feed Steps, which
 * fetches the status, shows the popup and then the offers of the day, each step waiting for the
 * one before.
 */
using System.Collections;

namespace Lumora;

/// <summary>Shows the calendars of <see cref="EventAttendanceControl"/>.</summary>
public static class EventAttendanceAssist
{
    /// <summary>All that run for the player, one after the other.</summary>
    public static Flow<bool> Open(Action<bool>? callback = null) => Flow.Run<bool>(static flow => Steps(flow, EventAttendanceControl.Calendars), callback);

    /// <summary>This one alone.</summary>
    public static Flow<bool> Open(AttendanceManagementControl.Data calendar, Action<bool>? callback = null) =>
        Flow.Run<bool>(flow => Steps(flow, [calendar]), callback);

    private static IEnumerator Steps(Flow<bool> flow, AttendanceManagementControl.Data[] calendars)
    {
        foreach (AttendanceManagementControl.Data calendar in calendars)
        {
            // The status must be fetched first, because the popup reads it from
            // EventAttendanceControl while it builds.
            NetworkHandler call = EventAttendanceControl.GetEventAttendanceInfo(calendar);
            yield return LoadingIndicator.While(call);
            if (!call.isSucceed)
            {
                yield return ViewControl.Ask(PopupCodes.CALENDAR_OVER);
                continue;
            }
            yield return ViewControl.Ask("Custom/Popup_Attendance_event", new EventAttendancePopup.Params { calendar = calendar });
            // Without offers OpenPopupStore calls back with false at once, so the loop goes on.
            yield return Flow.Of<bool>(done => EventAttendanceControl.OpenPopupStore(done, calendar));
        }
        // True means that the run is through, even when a calendar failed or there was none.
        flow.End(true);
    }
}
