/*
 * Passes the calls for the weekly league on to a new WeeklyLeague each time, and keeps no state of
 * its own.
 */
namespace Lumora.Server.Calls;

/// <summary>The league of the week.</summary>
public sealed class LeagueWeekly(Call call)
{
    public LeagueWeeklyInfo getRank() => new WeeklyLeague(call).Look();

    public LeagueWeeklyReward getReward() => new WeeklyLeague(call).TakeReward();

    public GiveSendHeadphone[] takeLeagueGiftAll() => new WeeklyLeague(call).TakeGifts();

    public void jumpUp() => new WeeklyLeague(call).Jump();
}
