namespace Lumora;

/// <summary>A class of the weekly league.</summary>
public sealed class LeagueWeeklyInfoData : IAsset;
