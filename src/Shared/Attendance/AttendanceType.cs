namespace Lumora;

/// <summary>For whom a calendar of presents is, and what kind of player somebody is.</summary>
public enum AttendanceType
{
    /// <summary>Everybody.</summary>
    NONE,
    NEWBIE,
    COMEBACK,

    /// <summary>Presents for the time played.</summary>
    PLAYTIME,
}
