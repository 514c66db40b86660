namespace Lumora;

/// <summary>The values of cards by grade and level.</summary>
public sealed class CardBalanceData : IAsset;
