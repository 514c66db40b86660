namespace Lumora;

/// <summary>An artist's voice and signature, to be equipped.</summary>
public sealed class ArtistPackData : IAsset;
