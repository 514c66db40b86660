namespace Lumora;

/// <summary>A reminder that the device shows.</summary>
public sealed class LocalNoticeData : IAsset;
