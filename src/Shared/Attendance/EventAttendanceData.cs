namespace Lumora;

/// <summary>A day of an event's calendar.</summary>
public sealed class EventAttendanceData : IAsset;
