namespace Lumora;

/// <summary>A page of help that opens by itself.</summary>
public sealed class PopupHelpData : IAsset;
