namespace Lumora;

/// <summary>The kinds of events.</summary>
public enum EventManagementType
{
    NONE,
    COLLECT,
    MISSION,
    STARPASS,

    /// <summary>For new players, and for those who come back; each has their own time for it.</summary>
    NEWBIE,
    COMEBACK,
}
