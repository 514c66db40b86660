namespace Lumora;

/// <summary>The missions of the day and of the week. There are none yet.</summary>
public static class MissionControl
{
    /// <summary>Takes a mission's progress; gives its name when the reward can be claimed.</summary>
    public static string GetTitleAndRefreshMissionInfo(MissionInfo info) => "";

    /// <summary>Fetches the missions and how far the player is.</summary>
    public static void GetMissionList(Action<int>? callback) => callback?.Invoke(GameControl.Succeeded);
}
