namespace Lumora;

/// <summary>The missions that unlock pictures and movies of songs. There are none yet.</summary>
public static class MusicContentsMissionControl
{
    public static void Open() { }

    public static void Close() { }

    /// <summary>Takes a mission's progress; gives its name when the reward can be claimed.</summary>
    public static string GetTitleAndRefreshMissionInfo(MissionInfo info) => "";

    /// <summary>Fetches the missions of the songs that the player has unlocked.</summary>
    public static void GetContentMissionList_AllTabCheck(Action<int>? callback) => callback?.Invoke(GameControl.Succeeded);

    /// <summary>The same for some songs, as far as the player has come to them.</summary>
    public static void GetContentMissionList_MusicCheck(List<short> musicCodes, Action<int>? callback) => callback?.Invoke(GameControl.Succeeded);
}
