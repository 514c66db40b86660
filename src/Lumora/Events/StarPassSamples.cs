/*
 * Fills the star pass layouts of the gallery with an invented pass. Samples.Fill finds the marked
 * methods by reflection and hands them the layout's SceneObject. They all go through the longer
 * Open, which fills both reward tables, keeps the two reward controls open while it builds the
 * DataInfo, and then opens the popup that stands on the layout.
 */
namespace Lumora;

internal static class StarPassSamples
{
    private const short Pass = 1, Tier = 12, Points = 500;

    [Sample("Custom/Popup_StarPass")]
    private static void Open(SceneObject shown) =>
        Open(shown, static pass => new StarPassPopup.Params { recycle = false, title = "冬の星めぐり", pass = pass }, static popup =>
    {
        StarPassPopup it = (StarPassPopup)popup;
        it.remainTime.Object.Get<Text>()!.Value = "23 09:59:48";
        it.seasonEndTime.Value = "1月18日(月) 24:00まで";
    });

    [Sample("Custom/Popup_StarPassTier_Buy")]
    private static void Buy(SceneObject shown) => Open(shown, static pass => new StarPassTierBuyPopup.Params { recycle = false, pass = pass }, static popup =>
    {
        // OnBuild begins with one tier, so three steps make four: from tier 12 to 16, for 4 × 30 =
        // 120.
        for (int i = 0; i < 3; i++)
            ((StarPassTierBuyPopup)popup).OnNext();
    });

    [Sample("Custom/Popup_Starpass_banner")]
    private static void Choose(SceneObject shown) => Open(shown, static pass => new() { recycle = false }, static _ => { });

    private static void Open(SceneObject shown, Func<StarPassControl.DataInfo, Popup.Params> show, Action<Popup> loaded)
    {
        PaymentCategory[] kinds = [PaymentCategory.FREE_RHYTHM_POINT, PaymentCategory.FREE_HEADPHONE, PaymentCategory.FREE_DIAMOND,
            PaymentCategory.FREE_VEXACOIN, PaymentCategory.SELECT_CARD];
        short[] tiers = [.. Enumerable.Range(1, 30).Select(static it => (short)it)];
        // Every seventh tier has no free reward, so that empty slots are seen too. The cumulative
        // points end at 29 × 500 = 14500, which fits a short.
        Storage<short, FreePassRewardData>.Open([.. tiers.Select(tier => new FreePassRewardData
        {
            code = tier,
            starPassID = Pass,
            passTier = tier,
            passExperience = Points,
            passCumulativeExperience = (short)((tier - 1) * Points),
            reward = tier % 7 == 0 ? null : new(kinds[tier % 3], tier * 10),
        })], static row => row.code);
        Storage<short, PremiumPassRewardData>.Open([.. tiers.Select(tier => new PremiumPassRewardData
        {
            code = tier,
            starPassID = Pass,
            passTier = tier,
            reward = new(kinds[tier % 5], tier * 20),
            preview = tier % 5 == 0,
            previewImage = ["", "", ""],
        })], static row => row.code);
        FreePassRewardControl.Open();
        PremiumPassRewardControl.Open();
        // The experience is 11 × 500 + 340 = 5840, so 340 points past the 5500 in the row of tier
        // 12. Not yet taken up to there are the free reward of tier 12 and the premium ones of 11
        // and 12.
        StarPassControl.DataInfo pass = new(new()
        {
            starPassID = Pass,
            tier = Tier,
            experience = (Tier - 1) * Points + 340,
            premium = true,
            tierRewards = [.. tiers.Select(static tier => new TierRewards { tier = tier, freePassReward = tier < Tier, premiumPassReward = tier < Tier - 1 })],
        }, new(new() { code = Pass, passMaxTier = 30, tierPrice = 30 }));
        FreePassRewardControl.Close();
        PremiumPassRewardControl.Close();
        shown.Get<Popup>()!.Open(show(pass), null, popup => loaded(popup), null, false);
    }
}
