namespace Lumora;

/// <summary>A set of cards of one group.</summary>
public sealed class ThemeData : IAsset32;
