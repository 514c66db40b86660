namespace Lumora.Server;

/// <summary>The days on which a player was there.</summary>
public sealed partial class AttendanceState
{
    public Period<AttendanceInfo> Month = new();

    /// <summary>By their groups.</summary>
    public Dictionary<short, Period<Visits>> Calendars = [];

    /// <summary>Since the player came back after a long absence.</summary>
    public Period<Visits> Return = new();

    public Period<TimePlayed> Day = new();

    public sealed partial class Visits
    {
        public List<DateOnly> Seen = [];
        public int Days;

        /// <summary>The days whose presents were taken, from 1 on.</summary>
        public List<int> Taken = [];
    }

    public sealed class TimePlayed
    {
        /// <summary>When the player came; 0 before it is known.</summary>
        public long Since;

        /// <summary>The highest step that the game has told.</summary>
        public int Reached;
        public List<int> Taken = [];
    }
}
