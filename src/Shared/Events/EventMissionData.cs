namespace Lumora;

/// <summary>A mission of an event.</summary>
public sealed class EventMissionData : IAsset;
