namespace Lumora;

/// <summary>A page of the guide.</summary>
public sealed class HelpData : IAsset;
