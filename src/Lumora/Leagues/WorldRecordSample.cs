/*
 * Opens the two world record popups with made-up players and a made-up season. Each method marked
 * as a sample calls OpenSeason first, because the song and the season are then looked up in the
 * tables that it fills, and hands the result to the popup as its Params.
 */
namespace Lumora;

internal static class WorldRecordSample
{
    private const short Season = 107, Song = 1004;

    /// <summary>
    /// Built anew at each read. The scores fall by 31,400 a place: 2,266,916, then 2,235,516,
    /// 2,204,116 and 2,172,716.
    /// </summary>
    private static MusicRank.Item[] Best => [.. new[] { "みかんりん", "檸檬貓咪", "밤하늘별", "そらまめ" }.Select(static (name, i) =>
        new MusicRank.Item { objectID = i + 1, nickname = name, highscore = 2_266_916 - (i * 31_400), updatedAt = 1_790_000_000_000 })];

    [Sample("Custom/Popup_MyRecord_WorldRecord")]
    private static void WorldRecords(SceneObject shown)
    {
        WorldRecordControl.Data season = OpenSeason();
        MyWorldRecordList mine = new() { rank = 1, musicPlayCount = 131, achievementCount = 12, rewards = season.Rewards };
        shown.Get<Popup>()!.Open(new NewWorldRecordPopup.Params
        {
            music = MusicControl.GetData(Song),
            seasons = [season],
            page = new(season, mine, new(Song, new() { ranking = Best })),
            recycle = false,
        }, null, static it => (((NewWorldRecordPopup)it).cover.Sprite, ((NewWorldRecordPopup)it).cover.Enabled) = (VectorArt.Get("covers/1004"), true), null,
            false);
    }

    [Sample("Custom/Popup_WorldRecord")]
    private static void InShort(SceneObject shown)
    {
        WorldRecordControl.Data season = OpenSeason();
        Ranking first = new(Best[0]) { Score = Best[0].highscore, UpdatedTimeMs = Best[0].updatedAt };
        // The popup starts at its last page, here index 1 with the season, so the left arrow is
        // usable and leads to the page without one.
        shown.Get<Popup>()!.Open(new WorldRecordPopup.Params
        {
            music = MusicControl.GetData(Song),
            pages = [new(null, null, null), new(season, first, null)],
            recycle = false,
        }, null, static it =>
        {
            WorldRecordPopup popup = (WorldRecordPopup)it;
            (popup.cover.Sprite, popup.cover.Enabled) = (VectorArt.Get($"covers/{Song}"), true);
            popup.minScore.Value = "1,000,000";
        }, null, false);
    }

    private static WorldRecordControl.Data OpenSeason()
    {
        // Songs that are already open are kept.
        if (!MusicControl.IsOpened)
            MusicControl.SetBuiltIn();
        // Places 1 to 4 bring 50, 40, 30 and 20 diamonds, and the first two also 3 and 2 card
        // packs. With version set, GetRewards gathers all four rows by their season code instead
        // of giving one alone.
        Storage<short, WorldRecordData>.Open([.. Enumerable.Range(1, 4).Select(static place => new WorldRecordData
        {
            code = (short)place,
            seasonCode = Season,
            version = true,
            rank = place,
            rewards = place > 2 ? [new(PaymentCategory.FREE_DIAMOND, 60 - (place * 10))]
                : [new(PaymentCategory.FREE_DIAMOND, 60 - (place * 10)), new(PaymentCategory.CARD_PACK_PREMIUM, 4 - place)],
            rewardAchieveCount = 10,
            timeStartAt = 1_790_780_400_000,
            timeEndAt = 1_798_729_199_000,
        })], static row => row.code);
        // The rows must be stored before this. Code equals place, so Find(1) gives the row of the
        // first place.
        WorldRecordControl.Open();
        return WorldRecordControl.Find(1)!;
    }
}
