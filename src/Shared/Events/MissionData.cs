namespace Lumora;

/// <summary>A mission and its reward.</summary>
public sealed class MissionData : IAsset;
