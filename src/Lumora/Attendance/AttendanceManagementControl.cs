namespace Lumora;

/// <summary>Which calendars of presents run when. There are none yet.</summary>
public static class AttendanceManagementControl
{
    public sealed class Data
    {
        /// <summary>Null for presents that hang on the time played.</summary>
        public int? AttendanceGroup => null;
    }

    /// <summary>The calendar that a link opened.</summary>
    public static int OpenIndex { get; set; }

    public static Data? Find(short code) => null;
}
