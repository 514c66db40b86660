namespace Lumora;

/// <summary>Counts the seconds played, for the rewards that hang on them.</summary>
public static class PlaytimeAttendanceControl
{
    private const string Key = "PlaytimeAttendance";

    public static int CumulTimePref => Prefs.GetInt(Key, 0);

    /// <summary>Seconds played since they were last stored.</summary>
    public static int CumulativeSec { get; set; }

    public static void SetupPlayTimePrefabs(int sec)
    {
        Prefs.SetInt(Key, sec);
        CumulativeSec = 0;
    }
}
