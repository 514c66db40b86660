namespace Lumora;

/// <summary>Rhythm points on sale.</summary>
public sealed class RhythmPointStoreData : IAsset;
