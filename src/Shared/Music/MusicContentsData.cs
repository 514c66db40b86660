namespace Lumora;

/// <summary>A collection of special songs.</summary>
public sealed class MusicContentsData : IAsset;
