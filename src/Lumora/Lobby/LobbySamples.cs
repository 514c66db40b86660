/*
 * Fills the static controls and tables with made-up content and puts lobby popups and views on
 * show with it, each under the path in its Sample attribute. A sample that is given the shown
 * object fills it directly; one that returns Params hands them to its popup; the rest only prepare
 * the data. The hub sample builds on the one for event banners, and both background samples share
 * one set of tables. What they load goes into shared static state and stays there after the
 * sample.
 */
namespace Lumora;

internal static class LobbySamples
{
    private const string Link = "zr://selectmusic";
    private const long Past = 0, Future = 1_900_000_000_000;

    [Sample("Custom/Popup_EventBanners")]
    private static void Events()
    {
        Language language = LocaleControl.LanguageBuiltInType;
        string stage = PictureOf("main"), title = PictureOf("title");
        // The three differ in their icon and in how they are limited in time: new with a start and
        // an end, popular with neither, deadline with an end alone. All carry the language in use,
        // read once above.
        NewsControl.Take(
        [
            new() { ObjectID = 1, targetLanguage = language, uri = Link, image = stage, bannerPosition = 1, newIconUse = true, startAtuse = true,
                endAtuse = true, timeStartAt = Past, timeEndAt = Future },
            new() { ObjectID = 2, targetLanguage = language, uri = Link, image = title, bannerPosition = 1, popularIconUse = true },
            new() { ObjectID = 3, targetLanguage = language, uri = Link, image = stage, deadlineIconUse = true, endAtuse = true, timeEndAt = Future },
        ]);

        // "main" becomes video/main_24.jpg below the streaming assets, turned into a URI by
        // MakeFileUri.
        static string PictureOf(string movie) => MakeFileUri.Rebuild(Path.Combine(AppFolders.StreamingAssets, "video", $"{movie}_24.jpg"), true);
    }

    [Sample("Custom/Popup_Update_Notice")]
    private static Popup.Params Updates()
    {
        UpdateNoticeInfo[] pages =
        [
            new()
            {
                targetLanguage = Language.jaJP, title = "新曲「硝子の潮騒」",
                description = "オルビナの新曲がステージに加わりました。\n"
                    + "波の光に合わせて、指をすべらせよう。",
            },
            new()
            {
                targetLanguage = Language.zhTW, title = "新歌「玻璃潮聲」",
                description = "Orbina的新歌登上舞台。\n"
                    + "隨著波光，滑動你的手指吧。",
            },
            new()
            {
                targetLanguage = Language.koKR, title = "신곡 ‘유리 파도 소리’",
                description = "오르비나의 신곡이 무대에 올랐습니다.\n"
                    + "물결의 빛에 맞춰 손가락을 움직여 보세요.",
            },
        ];
        // The three pages go in twice, so six in all, and each language comes up two times.
        UpdateNoticeControl.Take([.. pages, .. pages]);
        // Read only after Take, so the popup gets the list as the control hands it out and not the
        // array above.
        return new UpdateNoticePopup.Params { notices = UpdateNoticeControl.DisplayList };
    }

    [Sample("Lobby/LocalNotice")]
    private static void Notices(SceneObject shown)
    {
        // Each text is a function, asked for only when it is called; these capture nothing and
        // return a fixed line.
        shown.Get<LocalNotice>()!.Show(
        [
            new(LocalNoticeControl.TitleType.DayMission, static () => "3曲クリアする"),
            new(LocalNoticeControl.TitleType.WeeklyMission, static () => "みがき上げる"),
            new(LocalNoticeControl.TitleType.NewbiEventMissionOpen, static () => "2日目のステージ"),
        ]);
    }

    /// <summary>The news turn, and a touch between the panels clears the view of the picture.</summary>
    [Sample("Scenes/LobbyScene")]
    private static void Hub(SceneObject shown)
    {
        // Has to come first: the banner list read below is filled by it.
        Events();
        LobbyView view = shown.Get<LobbyView>()!;
        view.newsView.SetNews(NewsControl.BannerDisplayList, 3);
        view.myLobbyView.Refresh();
        view.messageNewMark.Show(2);
        // No scene listens here, so the sample itself answers the touch that LobbyScene otherwise
        // binds.
        view.BindEvent(LobbyView.EVENT.MyLobbyEffect, (_, _) => view.SwitchPanels());
        view.Show();
    }

    [Sample("Lobby/TopView")]
    private static void Bar(SceneObject shown) => shown.SetActive(true);

    [Sample("Custom/Popup_MyLobby_Store")]
    private static void Backgrounds() => OpenBackgrounds();

    [Sample("Custom/Popup_MyLobby_StoreDetailInfo")]
    private static Popup.Params Background()
    {
        // The tables must hold code 1 before Find looks for it; the offer shown is then the one
        // for 1200 diamonds.
        OpenBackgrounds();
        return new MyLobbyStoreDetailPopup.Params { offer = LobbyBgStoreDataControl.Find(1)! };
    }

    /// <summary>
    /// Gives both background samples the same five backgrounds and five offers.
    /// </summary>
    private static void OpenBackgrounds()
    {
        const int Name = 181412022, Free = 40103061, FromEvent = 181413017, Description = 181412016;
        GroupControl.SetBuiltIn();
        // The numbers 1 to 5 become the codes, and the groups follow from them: code 1 gets group
        // 18, code 5 gets group 22.
        Storage<short, LobbyBgData>.Open([.. Enumerable.Range(1, 5)
            .Select(static i => new LobbyBgData { code = (short)i, groupID = 17 + i, bgName = Name, productBgColor = "C04DFFFF" })], static it => it.code);
        // Each offer names its background through lobbyBgID, which must be a code from the table
        // above. The first three cover a currency each; the last two have no price and carry a
        // sellName instead.
        Storage<short, LobbyBgStoreData>.Open(
        [
            new() { code = 1, lobbyBgID = 1, description = Description, paymentCategory = (short)PaymentCategory.DIAMOND, price = 1200 },
            new() { code = 2, lobbyBgID = 2, description = Description, sellType = 1, paymentCategory = (short)PaymentCategory.VEXACOIN, price = 90 },
            new() { code = 3, lobbyBgID = 3, description = Description, paymentCategory = (short)PaymentCategory.ARENACOIN, price = 60 },
            new() { code = 4, lobbyBgID = 4, description = Description, sellType = LobbyBgStoreData.FromEvent, sellName = FromEvent },
            new() { code = 5, lobbyBgID = 5, description = Description, sellType = 3, sellName = Free },
        ], static it => it.code);
        // Opened last, when both tables are filled.
        LobbyBgDataControl.Open();
        LobbyBgStoreDataControl.Open();
    }
}
