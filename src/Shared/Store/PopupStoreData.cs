namespace Lumora;

/// <summary>An offer that shows itself.</summary>
public sealed class PopupStoreData : IAsset;
