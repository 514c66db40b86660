namespace Lumora;

internal static class ArenaSamples
{
    [Sample("Custom/Popup_Arena_Join")]
    private static Popup.Params Join() => new ArenaJoinPopup.Params
    {
        lastClass = LeagueWeeklyClass.CLASS_M3,
        myRankNum = 2,
        myScore = 9_412_640,
        fees = [new(PaymentCategory.FREE_RHYTHM_POINT, 20_000), new(PaymentCategory.FREE_DIAMOND, 20)],
        gifts = [new(PaymentCategory.FREE_DIAMOND, 10), new(PaymentCategory.FREE_ARENACOIN, 10)],
    };

    [Sample("Custom/Popup_Arena_League_Ranking")]
    private static Popup.Params Ranking() => new ArenaRankingPopup.Params { ranking = [.. Enumerable.Range(0, 23).Select(static place => new ArenaRanking(new User { objectID = place + 1, nickname = "ねこじた" }) { Rank = place, Score = 15_118_460 - (place * 321_450) })] };

    [Sample("Custom/Popup_Arena_Ranking_Reversal")]
    private static Popup.Params Reversal()
    {
        RankingItem.Params[] rows = [.. RankingSamples.Week(7)];
        return new RankingReversalPopup.Params { title = ArenaControl.GetArenaName(LeagueWeeklyClass.CLASS_M3), highItemParams = rows[4], lowItemParams = rows[5], detail = "3人を追い抜きました" };
    }
}
