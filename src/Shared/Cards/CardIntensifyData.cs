namespace Lumora;

/// <summary>Cost and chance of an upgrade.</summary>
public sealed class CardIntensifyData : IAsset;
