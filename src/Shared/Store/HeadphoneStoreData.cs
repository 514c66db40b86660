namespace Lumora;

/// <summary>Headphones on sale.</summary>
public sealed class HeadphoneStoreData : IAsset;
