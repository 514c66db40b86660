namespace Lumora;

/// <summary>What cards of a grade add to the score.</summary>
public sealed class CardGradeBonusData : IAsset;
