namespace Lumora;

/// <summary>A tab of the special songs.</summary>
public sealed class MusicContentsTabData : IAsset;
