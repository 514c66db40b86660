namespace Lumora;

/// <summary>Places for cards on sale.</summary>
public sealed class CardInvenExpandStoreData : IAsset;
