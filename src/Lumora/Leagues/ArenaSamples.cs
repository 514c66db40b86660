namespace Lumora;

internal static class ArenaSamples
{
    [Sample("Custom/Popup_Arena_Ranking_Reversal")]
    private static Popup.Params Reversal()
    {
        RankingItem.Params[] rows = [.. RankingSamples.Week(7)];
        return new RankingReversalPopup.Params { title = ArenaControl.GetArenaName(LeagueWeeklyClass.CLASS_M3), highItemParams = rows[4], lowItemParams = rows[5], detail = "3人を追い抜きました" };
    }
}
