namespace Lumora;

/// <summary>The missions of events, of new players and of those who come back. There are none yet.</summary>
public static class EventMissionControl
{
    /// <summary>Takes a mission's progress; gives its name when the reward can be claimed.</summary>
    public static string GetTitleAndRefreshMissionInfo(MissionInfo info) => "";

    /// <summary>Fetches the missions and how far the player is.</summary>
    public static void GetEventMissionList(Action<int>? callback) => callback?.Invoke(GameControl.Succeeded);
}
