namespace Lumora;

internal static class WorldRecordSample
{
    [Sample("Custom/Popup_MyRecord_WorldRecord")]
    private static void WorldRecords(SceneObject shown)
    {
        if (!MusicControl.IsOpened)
            MusicControl.SetBuiltIn();
        MusicRank.Item[] best = [.. new[] { "みかんりん", "檸檬貓咪", "밤하늘별", "そらまめ" }.Select(static (name, i) => new MusicRank.Item { objectID = i + 1, nickname = name,
            highscore = 2_266_916 - (i * 31_400), updatedAt = 1_790_000_000_000 })];
        WorldRecordControl.Data season = new(new() { seasonCode = 107, timeStartAt = 1_790_780_400_000, timeEndAt = 1_798_729_199_000 });
        shown.Get<Popup>()!.Open(new NewWorldRecordPopup.Params
        {
            music = MusicControl.GetData(1004),
            seasons = [season],
            page = new(season, new() { musicPlayCount = 131 }, new(1004, new() { ranking = best })),
            recycle = false,
        }, null, static it => (((NewWorldRecordPopup)it).cover.Sprite, ((NewWorldRecordPopup)it).cover.Enabled) = (VectorArt.Get("covers/1004"), true), null,
            false);
    }
}
