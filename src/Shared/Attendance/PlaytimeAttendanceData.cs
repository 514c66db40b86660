namespace Lumora;

/// <summary>What a time of playing brings.</summary>
public sealed class PlaytimeAttendanceData : IAsset;
