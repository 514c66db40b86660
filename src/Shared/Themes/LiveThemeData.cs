namespace Lumora;

/// <summary>A theme with movies, sounds and cards of its own.</summary>
public sealed class LiveThemeData : IAsset;
