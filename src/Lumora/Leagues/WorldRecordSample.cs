namespace Lumora;

internal static class WorldRecordSample
{
    [Sample("Custom/Popup_MyRecord_WorldRecord")]
    private static void WorldRecords(SceneObject shown)
    {
        if (!MusicControl.IsOpened)
            MusicControl.SetBuiltIn();
        (int Place, Goods[] Rewards)[] places =
        [
            (1, [new(PaymentCategory.FREE_DIAMOND, 50), new(PaymentCategory.CARD_PACK_PREMIUM, 3)]),
            (2, [new(PaymentCategory.FREE_DIAMOND, 40), new(PaymentCategory.CARD_PACK_PREMIUM, 2)]),
            (3, [new(PaymentCategory.FREE_DIAMOND, 30)]),
            (4, [new(PaymentCategory.FREE_DIAMOND, 10)]),
        ];
        Storage<short, WorldRecordData>.Open([.. places.Select(static it => new WorldRecordData { code = (short)it.Place, seasonCode = 107, version = true,
            rank = it.Place, rewards = it.Rewards, rewardAchieveCount = 10, timeStartAt = 1_790_780_400_000, timeEndAt = 1_798_729_199_000 })], static row => row.code);
        WorldRecordControl.Open();
        MusicRank.Item[] best = [.. new[] { "みかんりん", "檸檬貓咪", "밤하늘별", "そらまめ" }.Select(static (name, i) => new MusicRank.Item { objectID = i + 1, nickname = name,
            highscore = 2_266_916 - (i * 31_400), updatedAt = 1_790_000_000_000 })];
        WorldRecordControl.Data season = WorldRecordControl.Find(1)!;
        MyWorldRecordList mine = new() { rank = 1, musicPlayCount = 131, achievementCount = 12, rewards = places[0].Rewards };
        shown.Get<Popup>()!.Open(new NewWorldRecordPopup.Params
        {
            music = MusicControl.GetData(1004),
            seasons = [season],
            page = new(season, mine, new(1004, new() { ranking = best })),
            recycle = false,
        }, null, static it => (((NewWorldRecordPopup)it).cover.Sprite, ((NewWorldRecordPopup)it).cover.Enabled) = (VectorArt.Get("covers/1004"), true), null,
            false);
    }
}
