namespace Lumora;

internal static class LumLeagueSamples
{
    [Sample("Custom/Popup_LumLeague_Ranking")]
    private static Popup.Params Ranking() =>
        new LumLeagueRankingPopup.Params { itemParams = RankingSamples.Week(7).ElementAt(4) with { Zone = null, Reward = null } };

    [Sample("Custom/Popup_LumLeague_Reward")]
    private static Popup.Params Rewards()
    {
        (int? FromPlace, int? ToPlace, int? FromPart, int? ToPart)[] places =
        [
            (0, 1, null, null), (1, 2, null, null), (2, 3, null, null), (3, 10, null, null), (null, null, 0, 10), (null, null, 10, 30), (null, null, 30, 100),
        ];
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
