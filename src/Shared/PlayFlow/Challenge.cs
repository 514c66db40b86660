namespace Lumora;

/// <summary>A challenge mission, as the server sends it.</summary>
public sealed class Challenge
{
    public short musicID;
    public short difficult;
    public short missionType;

    /// <summary>The score to reach.</summary>
    public int achieveReference;
    public int rewardItem;
    public short quantity;

    /// <summary>Tries that are left.</summary>
    public byte remainingCount;
}
