namespace Lumora;

/// <summary>A background of the lobby on sale.</summary>
public sealed class LobbyBgStoreData : IAsset;
