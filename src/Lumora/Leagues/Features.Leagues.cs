/*
 * Registers the leagues with the rest of the program: the tables to open and close, the ranks to
 * load at login, and the state to drop at logout. A new league control needs its entries here.
 */
namespace Lumora;

internal static partial class Features
{
    /// <summary>
    /// Only the arena names a response code beside its call, since a time without an arena is an
    /// ordinary state.
    /// </summary>
    private static Feature Leagues => new()
    {
        Tables =
        [
            new(LeagueWeeklyInfoControl.Open, LeagueWeeklyInfoControl.Close),
            new(LeagueWeeklyRewardControl.Open, LeagueWeeklyRewardControl.Close),
            new(LumoraLeagueRewardControl.Open, LumoraLeagueRewardControl.Close),
            new(NpcControl.Open, NpcControl.Close),
            new(ArenaInfoControl.Open, ArenaInfoControl.Close),
            new(ArenaRewardControl.Open, ArenaRewardControl.Close),
            new(WorldRecordControl.Open, WorldRecordControl.Close),
        ],
        Login =
        [
            new("weekly league", LeagueControl.GetRank),
            new("league of the day", LumoraLeagueControl.GetRank),
            new("arena", ArenaControl.GetRank, ResponseCode.ARENA_IS_NOT_PROGRESS),
        ],
        Logout = [LeagueControl.Close, LumoraLeagueControl.Close, ArenaControl.Close],
    };
}
