namespace Lumora;

internal static class StoreSamples
{
    [Sample("Custom/Popup_Store_Buy")]
    private static Popup.Params Room()
    {
        EnterPlayer();
        return new StoreBuyPopup.Params
        {
            type = StoreBuyPopup.TYPE.InvenExpand,
            name = "カード枠 +10",
            detail = "300枚 → 310枚",
            prices = [new(PaymentCategory.DIAMOND, 300)],
        };
    }

    [Sample("Custom/Popup_Store_Buy_Short")]
    private static Popup.Params Ticket()
    {
        EnterPlayer();
        return new StoreBuyPopup.Params
        {
            type = StoreBuyPopup.TYPE.Special,
            prices = [new(PaymentCategory.DIAMOND, 100), new(PaymentCategory.ARENACOIN, 60)],
            detailClickedCallback = static _ => { },
        };
    }

    private static void EnterPlayer() => UserControl.Open(new() { objectID = 1, freeDiamond = 1250, freeArenaCoin = 45, language = (Language)LocaleControl.LanguageCode });

    [Sample("Store/PointReward")]
    private static void Points(SceneObject shown)
    {
        long end = (long)(TimeControl.CurrentTime.AddDays(6) - DateTime.UnixEpoch).TotalMilliseconds;
        Storage<short, PointRewardData>.Open(
        [
            new() { code = 1, pointMaximum = 500, rewardName = 181470001, pointColor = "FF6BD6FF", timeEndAt = end },
            new() { code = 2, pointMaximum = 200, rewardName = 181470004, pointColor = "6BD6FFFF" },
        ], static it => it.code);
        PointRewardControl.Open();
        PointRewardControl.SetPointRewardInfo([new() { pointDataCode = 1, point = 360 }, new() { pointDataCode = 2, point = 45 }]);
        shown.Get<PointRewardItemView>()!.Refresh();
    }
}
