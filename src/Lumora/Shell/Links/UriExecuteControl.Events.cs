/*
 * Opens the popups for events, the season pass and the calendars of presents from the query of a
 * link. The public methods split the query with KeysOf, read its numbers with IsNumber and choose
 * the popup by them. The callback carries the outcome as Ok or Cancel; where the event or calendar
 * asked for is not to be had, TellNotAvailable shows a notice first.
 */
namespace Lumora;

// Links to events, the season pass and the calendars of presents.
public static partial class UriExecuteControl
{
    /// <summary>One event, or the missions of all.</summary>
    public static void OpenEvent(string query, Action<URI_RESULT>? callback, MissionPopup.TAP eventTap)
    {
        if (KeysOf(query) is not { } keys)
            return;
        if (keys.Count == 0)
        {
            MissionAssist.Open(static _ => Popup.CloseAll(false), eventTap);
            return;
        }
        string? typeText = keys.GetValueOrDefault("eventType"), codeText = keys.GetValueOrDefault("eventCode"), groupText = keys.GetValueOrDefault("groupCode");
        if (string.IsNullOrEmpty(typeText) || string.IsNullOrEmpty(codeText))
        {
            callback?.Invoke(URI_RESULT.Cancel);
            return;
        }
        short group = 0;
        // A missing type or code has answered Cancel above; one that is no number or does not fit
        // a short, such as 40000, ends here in silence. The group may be left out and is then 0.
        if (!IsNumber(typeText, out short type) || !IsNumber(codeText, out short code) || (!string.IsNullOrEmpty(groupText) && !IsNumber(groupText, out group)))
            return;
        switch ((EventManagementType)type)
        {
            case EventManagementType.COLLECT:
                OpenCollectEvent(callback);
                break;
            case EventManagementType.MISSION or EventManagementType.NEWBIE or EventManagementType.COMEBACK:
                OpenEventMissions(code, group, callback);
                break;
        }
    }

    private static void OpenCollectEvent(Action<URI_RESULT>? callback)
    {
        if (CollectEventControl.IsEvent)
            CollectEventAssist.Open(_ => callback?.Invoke(URI_RESULT.Cancel));
        else
            TellNotAvailable(callback);
    }

    private static void OpenEventMissions(short code, short group, Action<URI_RESULT>? callback)
    {
        if (EventManagementControl.FindMission(code) is not { } found)
        {
            TellNotAvailable(callback);
            return;
        }
        // The two pictures are loaded ahead of the popup that shows them, under the loading
        // indicator. The callback is passed on, so the answer comes from EventMissionAssist.
        LoadingIndicator.While(Flow.Of(done => AssetControl.PreloadTexture([found.EventHeadPath, found.EventTailPath], done),
            () => EventMissionAssist.Open(found.EventCode, static _ => EventManagementAssist.Announce(), callback, null, group)));
    }

    /// <summary>The season pass at its rewards or its missions.</summary>
    public static void OpenStarPassPopup(string query, Action<URI_RESULT>? callback)
    {
        if (KeysOf(query) is not { } keys)
            return;
        // Stays -1 when the link names no pass.
        int pass = -1;
        if (keys.TryGetValue("eventCode", out string? code))
            _ = IsNumber(code, out pass);
        bool isAtMissions = string.Equals(keys.GetValueOrDefault("type"), "mission", StringComparison.OrdinalIgnoreCase);
        // EVENT_NULL alone becomes Cancel; the other ends count as Ok.
        StarPassAssist.Open(end => callback?.Invoke(end == StarPassAssist.POPUP_EVENT_TYPE.EVENT_NULL ? URI_RESULT.Cancel : URI_RESULT.Ok),
            isAtMissions ? StarPassAssist.OPEN_TYPE.MISSION_VIEW : StarPassAssist.OPEN_TYPE.TIER_REWARD_VIEW, pass);
    }

    /// <summary>A calendar of presents, and the offers that come with it; that of the month where none is named.</summary>
    public static void OpenEventAttendancePopup(string query, Action<URI_RESULT>? callback)
    {
        if (KeysOf(query) is not { } keys)
            return;
        if (!keys.TryGetValue("code", out string? number))
        {
            OpenCalendar(callback);
            return;
        }
        // An unreadable number leaves 0, which is then looked up like any other code.
        _ = IsNumber(number, out short code);
        // The row decides the popup: one without an AttendanceGroup goes to the calendar for
        // playing time, which is opened without the row.
        if (AttendanceManagementControl.Find(code) is not { } row)
            TellNotAvailable(callback);
        else if (row.AttendanceGroup is null)
            PlaytimeAttendanceAssist.Open(() => callback?.Invoke(URI_RESULT.Ok));
        else
            EventAttendanceAssist.Open(row, _ => callback?.Invoke(URI_RESULT.Ok));
    }

    private static void OpenCalendar(Action<URI_RESULT>? callback) => AttendanceAssist.Open(forceUpdate: true, _ => callback?.Invoke(URI_RESULT.Ok));
}
