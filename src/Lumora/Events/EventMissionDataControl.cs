namespace Lumora;

/// <summary>The missions of events. Only their codes are read yet.</summary>
public abstract class EventMissionDataControl : Catalogue<short, EventMissionData, Coded<EventMissionData>>;
