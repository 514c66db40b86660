namespace Lumora;

/// <summary>A card pack on sale.</summary>
public sealed class CardStoreData : IAsset;
