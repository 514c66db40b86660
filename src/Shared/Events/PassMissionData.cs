namespace Lumora;

/// <summary>A mission of the pass.</summary>
public sealed class PassMissionData : MissionAsset
{
    public short starPassID;
    public short passMissionID;

    /// <summary>0 for those of a day, else the week from which on they can be done.</summary>
    public short weeklymissionType;

    /// <summary>The day of the week, from Sunday on.</summary>
    public short? dailyMissionType;
}
