namespace Lumora;

/// <summary>Counts the seconds played, for the rewards that hang on them.</summary>
public abstract class PlaytimeAttendanceControl : Catalogue<short, PlaytimeAttendanceData, PlaytimeAttendanceControl.Data>
{
    public sealed class Data(PlaytimeAttendanceData model) : IEntry<PlaytimeAttendanceData, Data>
    {
        public static Data Of(PlaytimeAttendanceData row) => new(row);

        public short Code => model.code;
    }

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
