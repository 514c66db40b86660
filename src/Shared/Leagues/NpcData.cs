namespace Lumora;

/// <summary>An inhabitant who fills up a league.</summary>
public sealed class NpcData : IAsset;
