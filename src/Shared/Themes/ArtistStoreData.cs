namespace Lumora;

/// <summary>An artist pack on sale.</summary>
public sealed class ArtistStoreData : IAsset;
