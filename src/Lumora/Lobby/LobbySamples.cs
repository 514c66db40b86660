namespace Lumora;

internal static class LobbySamples
{
    private const string Link = "zr://selectmusic";
    private const long Past = 0, Future = 1_900_000_000_000;

    [Sample("Custom/Popup_EventBanners")]
    private static void Events()
    {
        Language language = LocaleControl.LanguageBuiltInType;
        NewsControl.Take(
        [
            new() { ObjectID = 1, targetLanguage = language, uri = Link, bannerPosition = 1, newIconUse = true, startAtuse = true, endAtuse = true, timeStartAt = Past, timeEndAt = Future },
            new() { ObjectID = 2, targetLanguage = language, uri = Link, bannerPosition = 1, popularIconUse = true },
            new() { ObjectID = 3, targetLanguage = language, uri = Link, deadlineIconUse = true, endAtuse = true, timeEndAt = Future },
        ]);
    }

    [Sample("Custom/Popup_Update_Notice")]
    private static Popup.Params Updates()
    {
        UpdateNoticeInfo[] pages =
        [
            new() { targetLanguage = Language.jaJP, title = "新曲「硝子の潮騒」", description = "オルビナの新曲がステージに加わりました。\n波の光に合わせて、指をすべらせよう。" },
            new() { targetLanguage = Language.zhTW, title = "新歌「玻璃潮聲」", description = "Orbina的新歌登上舞台。\n隨著波光，滑動你的手指吧。" },
            new() { targetLanguage = Language.koKR, title = "신곡 「유리 파도 소리」", description = "오르비나의 신곡이 무대에 올랐습니다.\n물결의 빛에 맞춰 손가락을 움직여 보세요." },
        ];
        UpdateNoticeControl.Take([.. pages, .. pages]);
        return new UpdateNoticePopup.Params { todayCheckBoxActive = true };
    }

    [Sample("Lobby/LocalNotice")]
    private static void Notices(SceneObject shown)
    {
        LocalNoticeItemView[] items = [.. shown.GetAllInChildren<LocalNoticeItemView>(includeInactive: true)];
        for (int i = 0; i < items.Length; i++)
            items[i].Show(new((LocalNoticeControl.TitleType)i, "3曲クリアする"));
    }

    [Sample("Lobby/TopView")]
    private static void Bar(SceneObject shown) => shown.SetActive(true);
}
