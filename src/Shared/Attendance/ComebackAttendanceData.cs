namespace Lumora;

/// <summary>What a player gets who comes back after a long absence.</summary>
public sealed class ComebackAttendanceData : IAsset;
