namespace Lumora;

/// <summary>What a place in the weekly league brings.</summary>
public sealed class LeagueWeeklyRewardData : IAsset;
