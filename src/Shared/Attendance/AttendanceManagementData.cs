namespace Lumora;

/// <summary>A calendar and its time.</summary>
public sealed class AttendanceManagementData : IAsset;
