namespace Lumora;

/// <summary>A bonus play that may follow a song.</summary>
public sealed class HiddenGameData : IAsset;
