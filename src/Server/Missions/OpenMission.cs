namespace Lumora.Server;

/// <summary>A mission that is set for the player now.</summary>
/// <param name="Info">As it begins.</param>
/// <param name="Asks">What has to be done.</param>
/// <param name="Goal">How often.</param>
/// <param name="Reward">Nothing for those that open something.</param>
/// <param name="Prior">The number of the mission whose reward opens this one; 0 for none.</param>
public sealed record OpenMission(MissionInfo Info, MissionDetailData Asks, int Goal, Goods? Reward, int Prior = 0)
{
    /// <summary>The group, song and difficulty, where it has to be these.</summary>
    public Dictionary<string, int> Conditions => Info.conditionScript is { } own ? Json.Read<Dictionary<string, int>>(own)! : Asks.Conditions;
}
