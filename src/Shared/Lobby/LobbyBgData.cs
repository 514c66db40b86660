namespace Lumora;

/// <summary>A background of the lobby.</summary>
public sealed class LobbyBgData : IAsset;
