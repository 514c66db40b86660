using System.Text.Json;

namespace Lumora;

/// <summary>How far the player is with a mission of any kind, as the server sends it.</summary>
public sealed class MissionInfo
{
    /// <summary>The row in the table of its category.</summary>
    public short code;
    public MISSION_CATEGORY_TYPE category;
    public MISSION_RESULT_TPYE status;
    public int progress;

    /// <summary>Names this mission of this player; its reward is claimed by it.</summary>
    public int progressId;
    public long createdAt;

    /// <summary>Conditions in place of the table's.</summary>
    public JsonElement? conditionScript;
    public short eventCode;

    /// <summary>The tab of an event's mission.</summary>
    public short groupCode;

    /// <summary>When it runs; an end of 0 is none.</summary>
    public long startedAt, endedAt;
    public short starPassID;
}
