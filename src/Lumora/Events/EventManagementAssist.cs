using System.Collections;

namespace Lumora;

/// <summary>The events of now on the screen, and the way into each.</summary>
public static class EventManagementAssist
{
    private const string Changed = "com.vexmoor.event.refresh";

    /// <summary>Something can be claimed in an event. Passes have a mark of their own.</summary>
    public static bool IsNewMark => EventManagementControl.DisplayList.Exists(static it => it is { IsNew: true, EventType: not EventManagementType.STARPASS });

    /// <param name="callback">Told whether there are any.</param>
    public static Flow<bool> Open(Action<bool>? callback) => Flow.Run(Steps, callback);

    /// <summary>Lets whatever shows events look again.</summary>
    public static void Announce() => BroadcastTunnel<string, object[]>.Notify(Changed, []);

    /// <summary>Keeps a list of events as they are now.</summary>
    public static void Follow(Component list, Action show) => list.Listen<string, object[]>(Changed, _ => show());

    /// <summary>Leads into an event. The list steps aside meanwhile, and closes with what the player has left altogether.</summary>
    public static FrameTask? Visit(Popup list, EventManagementControl.Data running)
    {
        if (running.IsDisplayed)
            return CoroutineTaskManager.AddTask(Visiting(list, running));
        // It has ended while its banner stood there.
        Announce();
        return null;
    }

    /// <summary>Says what an event is about.</summary>
    public static void Explain(Popup list, EventManagementControl.Data running) =>
        list.StepAside(done => ViewControl.OpenLocalePopup(PopupCodes.MISSION_EVENT_DESC, running.HelpDesc, _ => done()));

    private static IEnumerator Steps(Flow<bool> flow)
    {
        yield return EventMissionAssist.Renew();
        yield return ViewControl.Ask("Custom/Popup_MissionEvent");
        flow.End(EventManagementControl.DisplayList.Count > 0);
    }

    private static IEnumerator Visiting(Popup list, EventManagementControl.Data running)
    {
        Flow<bool> visit = new();
        switch (running.EventType)
        {
            case EventManagementType.COLLECT:
                CollectEventAssist.Open(visit.End);
                break;
            case EventManagementType.STARPASS:
                StarPassAssist.Open(end => visit.End(end != StarPassAssist.POPUP_EVENT_TYPE.CLOSE), StarPassAssist.OPEN_TYPE.TIER_REWARD_VIEW,
                    running.EventCode);
                break;
            case EventManagementType.MISSION or EventManagementType.NEWBIE or EventManagementType.COMEBACK:
                EventMissionAssist.Open(running.EventCode, visit.End, null, null, 0);
                break;
            default:
                ViewControl.OpenLocalePopup(PopupCodes.NOT_AVAILABLE, _ => visit.End(true));
                break;
        }
        yield return list.StepAside(visit);
        Announce();
        if (!visit.Answer)
            list.OnX();
    }
}
