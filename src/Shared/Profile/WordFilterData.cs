namespace Lumora;

/// <summary>A word that players may not write.</summary>
public sealed class WordFilterData : IAsset;
