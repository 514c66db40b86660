namespace Lumora;

/// <summary>What a card brings when it is sold.</summary>
public sealed class CardSellData : IAsset;
