namespace Lumora;

/// <summary>The kinds of events, as tables and links number them.</summary>
public enum EventManagementType
{
    NONE,
    COLLECT,
    MISSION,
    STARPASS,
    NEWBIE,
    COMEBACK,
}
