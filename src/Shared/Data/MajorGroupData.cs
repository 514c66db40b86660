namespace Lumora;

/// <summary>A larger unit to which groups belong.</summary>
public sealed class MajorGroupData : IAsset;
