namespace Lumora;

/// <summary>What days in a row bring.</summary>
public sealed class AttendanceConsecutiveData : IAsset;
