namespace Lumora;

/// <summary>A day of the attendance calendar.</summary>
public sealed class AttendanceData : IAsset;
