/*
 * Looks up records by month, by season and by league, and changes none of them itself. Months come
 * from the player's own records, while SeasonRanking and the two leagues work out standings and
 * places.
 */
namespace Lumora.Server.Calls;

// What players have reached, also in earlier months and seasons.
public sealed partial class Game
{
    /// <param name="music">The song.</param>
    /// <param name="year">Such as "2026".</param>
    public MyRecordList getMyRecords(short music, string year) => new()
    {
        myRecordList = [.. Records.Months.Where(it => it.musicID == music && it.yearMonth.StartsWith(year, StringComparison.Ordinal))],
    };

    /// <summary>How anybody stands in the leagues.</summary>
    public UserLeagues getUserInfo(long user)
    {
        // Invented people are known by People alone. A player whose objectID is still 0 counts as
        // not existing.
        if (call.People.Find(user) is null && call.Find(user).Me.objectID == 0)
            throw new Refusal(ResponseCode.NOT_EXIST_USER);
        return new() { leagueInfo = new WeeklyLeague(call).Find(user), arenaInfo = new ArenaLeague(call).Find(user) };
    }

    /// <param name="music">The song.</param>
    /// <param name="season">Of world records.</param>
    public MyWorldRecordList getMyWorldRecords(short music, short season)
    {
        SeasonRanking ranking = new(call, season);
        // Null when the player has no record for the song in this season; the list is then empty.
        MyRecord? best = ranking.BestOf(call.Player, music);
        // The places are taken once, for both the number of achievements and the rewards.
        int[] places = ranking.PlacesOf(call.Player);
        return new()
        {
            myRecordList = best is null ? [] : [new() { musicID = music, yearMonth = best.yearMonth, highscore = best.worldRecordHighscore ?? 0,
                updatedAt = best.worldrecordUpdatedAt ?? 0, seasonCode = season, cards = best.cards }],
            rank = ranking.RankOf(call.Player.Id, music),
            musicPlayCount = ranking.All(music).Count(),
            achievementCount = places.Length,
            rewards = ranking.RewardsFor(places),
        };
    }
}
