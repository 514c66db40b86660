namespace Lumora;

/// <summary>A mission of the pass.</summary>
public sealed class PassMissionData : IAsset;
