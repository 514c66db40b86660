namespace Lumora;

/// <summary>A card that players can own.</summary>
public sealed class CardData : IAsset32;
