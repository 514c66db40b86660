namespace Lumora;

/// <summary>What a card counts in the card book.</summary>
public sealed class CollectionPointData : IAsset;
