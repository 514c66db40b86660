/*
 * Fills the league's shared state with made-up data so that its tab and two of its popups can be
 * shown without a server. Each sample opens the controls its view reads and then shows the view or
 * returns the popup's parameters.
 */
namespace Lumora;

internal static class LumLeagueSamples
{
    private const int Me = 5;

    [Sample("Leagues/LumoraTab")]
    private static void Tab(SceneObject shown)
    {
        if (!MusicControl.IsOpened)
            MusicControl.SetBuiltIn();
        // The player must be known before the league opens, since RankData looks for this number
        // among the rows to find the player's own.
        UserControl.Open(new() { objectID = Me, nickname = "ルミ", language = (Language)LocaleControl.LanguageCode });
        // The four played days add up to 3,624,300, the same as the player's row below: 4,889,800
        // - 5 * 253,100. Change both together.
        int[] scores = [812_400, 874_850, 937_300, 999_750, 0, 0, 0];
        LumoraLeagueControl.Open(
            new() { curday = 4, musicList = [.. scores.Select(static (score, day) => new LumoraLeagueMusic.MusicInfo { music = 1001 + day, score = score })] },
            new() { rank = Me, totalScore = scores.Sum(), rate = 4, rankList = [.. Enumerable.Range(0, 12).Select(ToRow)] });
        shown.Get<LumoraLeagueView>()!.Show(isFirst: true);

        static LumoraLeagueRank.RankInfo ToRow(int place) =>
            new() { objectID = place, rank = place, nickname = place == Me ? "ルミ" : "ねこじた", totalScore = 4_889_800 - (place * 253_100) };
    }

    /// <summary>
    /// The popup reckons the number of players as 100 * place / rate, so place 5 with this rate
    /// gives 151.
    /// </summary>
    [Sample("Custom/Popup_LumLeague_Ranking")]
    private static Popup.Params Ranking() =>
        new LumLeagueRankingPopup.Params { itemParams = RankingSamples.Week(7).ElementAt(4) with { Zone = null, Reward = null }, rate = 500.0 / 151 };

    [Sample("Custom/Popup_LumLeague_Reward")]
    private static Popup.Params Rewards()
    {
        (int? FromPlace, int? ToPlace, int? FromPart, int? ToPart)[] places =
        [
            (0, 1, null, null), (1, 2, null, null), (2, 3, null, null), (3, 10, null, null), (null, null, 0, 10), (null, null, 10, 30), (null, null, 30, 100),
        ];
        // Upper bounds are exclusive: 3 to 10 covers the fourth to the tenth place. The last row,
        // i = 6, still brings 12 and 4.
        Storage<short, VexaStageRewardData>.Open([.. places.Select(static (it, i) => new VexaStageRewardData
        {
            code = (short)i,
            gradeMin = it.FromPlace,
            gradeMax = it.ToPlace,
            rangeMin = it.FromPart,
            rangeMax = it.ToPart,
            rewards = [new(PaymentCategory.FREE_DIAMOND, 60 - (i * 8)), new(PaymentCategory.FREE_VEXACOIN, 10 - i)],
        })], static row => row.code);
        LumoraLeagueRewardControl.Open();
        return new();
    }
}
