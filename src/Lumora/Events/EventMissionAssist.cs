using System.Collections;

namespace Lumora;

/// <summary>The missions of one event on the screen.</summary>
public static class EventMissionAssist
{
    /// <param name="eventCode">The event.</param>
    /// <param name="callback">Told whether the player only went back; also false when there was nothing to show.</param>
    /// <param name="closecallback">Told how the player left.</param>
    /// <param name="loadedCallback">Runs when it is on the screen.</param>
    /// <param name="groupCode">The group of missions that is shown; 0 for all.</param>
    public static Flow<bool> Open(short eventCode, Action<bool>? callback, Action<UriExecuteControl.URI_RESULT>? closecallback, Action? loadedCallback,
        int groupCode) =>
        Flow.Run<bool>(flow => Steps(flow, eventCode, closecallback, loadedCallback, groupCode), callback);

    /// <summary>Fetches the missions anew when others have begun.</summary>
    public static Flow<int> Renew()
    {
        Flow<int> load = new();
        if (EventMissionControl.IsOver)
            EventMissionControl.GetEventMissionList(load.End);
        else
            load.End(GameControl.Succeeded);
        return LoadingIndicator.While(load);
    }

    private static IEnumerator Steps(Flow<bool> flow, short eventCode, Action<UriExecuteControl.URI_RESULT>? closecallback, Action? loadedCallback,
        int groupCode)
    {
        yield return Renew();
        if (EventManagementControl.FindMission(eventCode) is not { } running || EventMissionControl.GetDisplayList(eventCode) is null)
        {
            yield return ViewControl.Ask(PopupCodes.NOT_AVAILABLE);
            flow.End(false);
            closecallback?.Invoke(UriExecuteControl.URI_RESULT.Cancel);
            yield break;
        }
        MissionEventDetailPopup.Params p = new() { running = running, group = groupCode, title = running.EventName, backBtnIsOk = true, left = closecallback };
        PopupAnswer answer = ViewControl.Ask("Custom/Popup_MissionEvent_Detail", p);
        loadedCallback?.Invoke();
        yield return answer;
        EventManagementAssist.Announce();
        flow.End(answer.IsOk);
        p.left?.Invoke(UriExecuteControl.URI_RESULT.Cancel);
    }
}
