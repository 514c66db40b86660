namespace Lumora;

/// <summary>A notice of an update.</summary>
public sealed class UpdateNoticeData : IAsset;
