namespace Lumora;

/// <summary>What a mission asks for.</summary>
public sealed class MissionDetailData : IAsset;
