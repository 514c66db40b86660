namespace Lumora;

/// <summary>A month of personal records.</summary>
public sealed class MyRecordData : IAsset;
