namespace Lumora;

/// <summary>Rhythm points for diamonds.</summary>
public sealed class RhythmPointStoreData : IOrderedStoreGameMoneyAsset;
