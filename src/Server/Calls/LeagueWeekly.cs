namespace Lumora.Server.Calls;

/// <summary>The league of the week.</summary>
public sealed class LeagueWeekly(Call call)
{
    public LeagueWeeklyInfo getRank() => new WeeklyLeague(call).Look();

    public LeagueWeeklyReward getReward() => new WeeklyLeague(call).TakeReward();

    public void jumpUp() => new WeeklyLeague(call).Jump();
}
