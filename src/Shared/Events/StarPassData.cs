namespace Lumora;

/// <summary>A season of the pass.</summary>
public sealed class StarPassData : IAsset;
