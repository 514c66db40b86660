namespace Lumora;

/// <summary>A class of the arena.</summary>
public sealed class ArenaInfoData : IAsset;
