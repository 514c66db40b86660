namespace Lumora;

/// <summary>A choice of cards of which the player takes one.</summary>
public sealed class SelectCardData : IAsset32;
