using System.Collections;

namespace Lumora;

/// <summary>Shows the offers that show themselves: first those for players like this one, then those for everyone.</summary>
public static class PopupListStoreAssist
{
    private const string PopupName = "Custom/Popup_PopupListStore";

    /// <param name="callback">Runs in every case; true when offers are known, and none of them can be had any more.</param>
    /// <param name="notice">The game opens it by itself: what the player has sent away for today stays away.</param>
    /// <param name="isConnect">The server is asked first what can still be had.</param>
    /// <param name="isEndAttendance">It follows a calendar of presents, and shows nothing but its offers.</param>
    /// <param name="type">For whom the offers are.</param>
    public static void Open(Action<bool>? callback, bool notice, bool isConnect, bool isEndAttendance, AttendanceType type)
    {
        // A showing that goes on answers before the next one begins.
        Popup.Opened.OfType<PopupListStorePopup>().FirstOrDefault()?.Close();
        Flow.Run<bool>(flow => Steps(flow, notice, isConnect, isEndAttendance ? [type] : type == AttendanceType.NONE ? [type] : [type, AttendanceType.NONE]),
            callback);
    }

    private static IEnumerator Steps(Flow<bool> flow, bool notice, bool isConnect, AttendanceType[] types)
    {
        if (isConnect && PopupListStoreControl.Map.Count > 0)
            yield return LoadingIndicator.While(PopupListStoreControl.Refresh());
        bool wasShown = false, wasThere = false;
        foreach (AttendanceType type in types)
        {
            if (PopupListStoreControl.DisplayList(type).Count == 0)
                continue;
            wasThere = true;
            if (notice && UserControl.SameDayCheck(PopupListStorePopup.DayKeyOf(type)))
                continue;
            wasShown = true;
            yield return ViewControl.Ask(PopupName, new PopupListStorePopup.Params { type = type, todayCheckBoxActive = notice });
        }
        if (!wasShown && !notice)
            yield return ViewControl.Ask(PopupCodes.NOT_AVAILABLE);
        flow.End(!wasThere && PopupListStoreControl.Map.Count > 0);
        if (wasShown)
            BroadcastTunnel<string, object[]>.Notify("com.vexmoor.eventattendancenewmark.refresh", null);
    }
}
