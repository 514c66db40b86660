namespace Lumora.Server;

/// <summary>The days on which a player was there.</summary>
public sealed class AttendanceState
{
    public Period<AttendanceInfo> Month = new();
}
