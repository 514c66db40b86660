using System.Globalization;

namespace Lumora;

/// <summary>Counts the seconds played, for the rewards that hang on them.</summary>
public abstract class PlaytimeAttendanceControl : Catalogue<short, PlaytimeAttendanceData, PlaytimeAttendanceControl.Data>
{
    public sealed class Data(PlaytimeAttendanceData model) : IEntry<PlaytimeAttendanceData, Data>
    {
        public static Data Of(PlaytimeAttendanceData row) => new(row);

        public short Code => model.code;
    }

    private const string Key = "PlaytimeAttendance", DayKey = "nvhxz";

    public static int CumulTimePref => Prefs.GetInt(Key, 0);

    /// <summary>Seconds played since they were last stored.</summary>
    public static int CumulativeSec { get; set; }

    /// <summary>The day for which they count.</summary>
    private static string Today
    {
        get => Prefs.GetText(DayKey);
        set => Prefs.SetText(DayKey, value);
    }

    /// <summary>Each day begins with nothing, and with what the server knows as reached.</summary>
    /// <param name="takeable">The reward that can be taken, from 1 on. Nothing is given yet.</param>
    /// <param name="status">2 when it can.</param>
    public static void BeginDay(int takeable, int status)
    {
        string day = TimeControl.CurrentDay.ToString(CultureInfo.InvariantCulture);
        if (Today == day)
            return;
        SetupPlayTimePrefabs(0);
        Today = day;
    }

    public static void SetupPlayTimePrefabs(int sec)
    {
        Prefs.SetInt(Key, sec);
        CumulativeSec = 0;
    }
}
