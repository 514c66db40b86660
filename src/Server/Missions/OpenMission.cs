namespace Lumora.Server;

/// <summary>A mission that is set for the player now.</summary>
/// <param name="Info">As it begins.</param>
/// <param name="Condition">What it asks for, a <see cref="MissionDetailData"/>.</param>
/// <param name="Goal">How often.</param>
/// <param name="Reward">Nothing for those that open something.</param>
/// <param name="Prior">The number of the mission whose reward opens this one; 0 for none.</param>
public sealed record OpenMission(MissionInfo Info, short Condition, int Goal, Goods? Reward, int Prior = 0);
