namespace Lumora;

/// <summary>The classes of the weekly league. Only their codes are read yet.</summary>
public abstract class LeagueWeeklyInfoControl : Catalogue<short, LeagueWeeklyInfoData, Coded<LeagueWeeklyInfoData>>;
