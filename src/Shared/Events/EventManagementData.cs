namespace Lumora;

/// <summary>An event and its time.</summary>
public sealed class EventManagementData : IAsset;
