namespace Lumora.Server;

/// <summary>Everybody in a week of the league that plays another song each day, invented players and real ones.</summary>
/// <param name="call">Knows them.</param>
/// <param name="week">The Monday.</param>
/// <param name="rules">Know what each day adds.</param>
public sealed class LumoraRanking(Call call, DateOnly week, LumoraLeagueRules rules)
{
    /// <summary>The best first. The caller is always there, with place -1 and last as long as there is no score.</summary>
    public LumoraLeagueRank.RankInfo[] All => field ??= Rank();

    public LumoraLeagueRank.RankInfo Mine => Array.Find(All, it => it.objectID == call.Player.Id)!;

    /// <summary>The part of all that stands as high as the caller, in percent; 0 without a place.</summary>
    public double Rate => 100.0 * (Mine.rank + 1) / All.Length;

    private LumoraLeagueRank.RankInfo[] Rank()
    {
        LumoraLeagueRank.RankInfo[] all =
        [
            .. from row in call.People.All.Select(person => Row(person.User, TotalOf(person))).Concat(Players())
               orderby row.objectID == call.Player.Id && row.totalScore == 0, row.totalScore descending, row.objectID
               select row,
        ];
        for (int place = 0; place < all.Length; place++)
            all[place].rank = place;
        if (Array.Find(all, it => it.objectID == call.Player.Id) is { totalScore: 0 } mine)
            mine.rank = -1;
        return all;
    }

    /// <summary>What is to come counts nothing yet.</summary>
    private long TotalOf(Inhabitant person) => Enumerable.Range(0, LumoraLeague.Days)
        .Sum(day => (person.BestOfDay(week.AddDays(day), call.Time.Now)?.Score ?? 0) * (100L + rules.ScoreBonus(day)) / 100);

    private IEnumerable<LumoraLeagueRank.RankInfo> Players() =>
        from id in call.Store.List("SELECT player FROM state WHERE area = 'lumora'", static row => row.GetInt64(0)).Append(call.Player.Id).Distinct()
        let player = call.Find(id)
        let score = player.Lumora.Find(week)?.Sum() ?? 0
        where score > 0 || id == call.Player.Id
        select Row(player.Me, score);

    private static LumoraLeagueRank.RankInfo Row(User user, long score) => user.Name(new LumoraLeagueRank.RankInfo { totalScore = score });
}
