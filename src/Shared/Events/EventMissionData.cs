namespace Lumora;

/// <summary>A mission of an event. Its groups are numbered from 1 on; the last one has no mission, only a title.</summary>
public sealed class EventMissionData : MissionAsset
{
    /// <summary>Of <see cref="EventManagementData.eventCode"/>.</summary>
    public short eventCode;
    public short groupCode;

    /// <summary>The mission whose reward opens this one.</summary>
    public short? priorMission;

    /// <summary>What the first row of each group says of the group.</summary>
    public int? tabTitleLocale, missionDescLocale;
    public string? backgroundImage;
}
