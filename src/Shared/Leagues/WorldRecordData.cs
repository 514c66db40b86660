namespace Lumora;

/// <summary>A season of world records.</summary>
public sealed class WorldRecordData : IAsset;
