/*
 * Fills song popups with made-up data so that each can be seen in a finished state. A method
 * marked Sample serves the popup its attribute names: most open it themselves and complete its
 * look in a callback, while Mission only returns the parameters. The tables and controls they fill
 * are static, so the order counts: the song and the rows must be there before the popup opens.
 * Info and Records close their controls only at the end of their callbacks.
 */
using Lumora.Art;

namespace Lumora;

internal static class SongInfoSamples
{
    /// <summary>
    /// Key of the song and also part of its cover's name, so MusicControl must know it and covers
    /// must hold a picture for it.
    /// </summary>
    private const short Song = 1004;

    [Sample("Custom/Popup_MusicInfo")]
    private static void Info(SceneObject shown)
    {
        OpenSong();
        (string Name, MusicContentInfo.Type Type, MusicContentInfo.Status Status)[] contents =
        [
            ("灯台のステージ", MusicContentInfo.Type.Picture, MusicContentInfo.Status.Have),
            ("リハーサルの午後", MusicContentInfo.Type.Video, MusicContentInfo.Status.Have),
            ("録音室の休けい", MusicContentInfo.Type.Picture, MusicContentInfo.Status.Receivable),
            ("月夜のアンコール", MusicContentInfo.Type.Video, MusicContentInfo.Status.NotHave),
            ("終演後のひとこと", MusicContentInfo.Type.Picture, MusicContentInfo.Status.NotHave),
            ("朝の発声", MusicContentInfo.Type.Picture, MusicContentInfo.Status.NotHave),
        ];
        Storage<short, MusicContentsTabData>.Open([new() { code = 1, musicCode = Song }, new() { code = 2, musicCode = Song, index = 1 }],
            static row => row.code);
        // The first five contents go under tab 1, the one at index 5 under tab 2. The code is the
        // index in contents, and the player's statuses below use the same key.
        Storage<short, MusicContentsData>.Open([.. contents.Select(static (it, i) =>
            new MusicContentsData { code = (short)i, tabCode = (short)(i == 5 ? 2 : 1), type = it.Type })], static row => row.code);
        MusicContentsTabDataControl.Open();
        MusicContentsDataControl.Open();
        UserControl.OpenGuest();
        foreach ((int i, (_, MusicContentInfo.Type type, MusicContentInfo.Status status)) in contents.Index())
            UserControl.MyMusicContentInfoList[(short)i] = new() { contentsCode = (short)i, type = type, status = status };
        shown.Get<Popup>()!.Open(new MusicInfoPopup.Params { music = MusicControl.GetData(Song), recycle = false }, null, popup =>
        {
            MusicInfoPopup info = (MusicInfoPopup)popup;
            info.albumImage.Sprite = VectorArt.Get($"covers/{Song}");
            // Two texts belong to one tab, hence i / 2: texts 0 and 1 get the first name, 2 and 3
            // the second, later ones keep their own.
            foreach ((Text label, int i) in info.tabs.Object.GetAllInChildren<Text>().Select(static (it, i) => (it, i / 2)))
                label.Value = i == 0 ? "ライブ" : i == 1 ? "メイキング" : label.Value;
            foreach ((int i, MusicInfoContentsItemView item) in popup.Object.GetAllInChildren<MusicInfoContentsItemView>().Index())
            {
                // Matched by position alone, so the popup may hold no more of these views than
                // contents has entries.
                item.nameText.Value = contents[i].Name;
                item.photoImg.Sprite = Photo(i, "10 0 180 284");
                item.photoImg.Enabled = true;
            }
            // The next page has another player.
            UserControl.Close();
            MusicContentsDataControl.Close();
            MusicContentsTabDataControl.Close();
        }, null, false);
    }

    [Sample("Custom/Popup_MyRecord")]
    private static void Records(SceneObject shown)
    {
        OpenSong();
        // From 5 on, a tier ends one below the next: 5 to 9, 10 to 19, 20 to 39, then endless.
        // Diamonds are ten times the lower bound, 10 to 400; only the last two tiers add points.
        Storage<short, MyRecordData>.Open([.. new short[] { 1, 5, 10, 20, 40 }.Select(static (from, i) => new MyRecordData
        {
            code = (short)i, clearMusicMin = from, clearMusicMax = (short)(i == 4 ? MyRecordData.Endless : (2 * from) - 1),
            rewards = [new(PaymentCategory.FREE_DIAMOND, 10 * from), .. i > 2 ? [new Goods(PaymentCategory.FREE_RHYTHM_POINT, 5000)] : Array.Empty<Goods>()],
        })], static row => row.code);
        MyRecordControl.Open();
        int[] scores = [612_480, 0, 704_110, 798_250, 856_900, 921_360, 968_020, 1_102_340, 1_047_780, 0, 0, 0];
        // The place in the array gives the month: the first score becomes 202501, the twelfth
        // 202512.
        RecordControl.SetMyRecordYear([.. scores.Select(static (score, i) => new MyRecord { yearMonth = $"2025{i + 1:00}", highscore = score })]);
        shown.Get<Popup>()!.Open(new MyRecordInfoPopup.Params { music = MusicControl.GetData(Song), years = [2024, 2025], recycle = false }, null, static it =>
        {
            MyRecordInfoPopup popup = (MyRecordInfoPopup)it;
            (popup.cover.Sprite, popup.cover.Enabled) = (VectorArt.Get($"covers/{Song}"), true);
            popup.stars.Show(2);
            popup.scoreValue.Value = "900,000";
            popup.achievementValue.Value = "12/86";
            popup.myRecordInfoItems[8].selectBgObj.SetActive(true);
            popup.tiers[2].selectedObj.SetActive(true);
            // Numbered before the filter, so i stays the month's place in the list when months
            // with a hidden score drop out.
            foreach ((int i, MyRecordInfoCellView month) in popup.myRecordInfoItems.Index().Where(static month => month.Item.score.Object.ActiveSelf))
                foreach ((int place, CardFrame card) in month.cards.Index())
                {
                    card.Object.SetActive(true);
                    // Index 8 and place 3 make 11, so grade 1 and Photo(11).
                    card.Show((CardGrade)((i + place) % 5), 0);
                    (card.Picture.Sprite, card.Picture.Enabled) = (Photo(i + place), true);
                }
            MyRecordControl.Close();
            RecordControl.Close();
        }, null, false);
    }

    [Sample("Custom/Popup_Anniversary")]
    private static void Anniversary(SceneObject shown)
    {
        OpenSong();
        GroupControl.SetBuiltIn();
        ArtistControl.SetBuiltIn();
        shown.Get<Popup>()!.Open(new MusicAnniversaryPopup.Params { music = MusicControl.GetData(Song), recycle = false }, null, static it =>
        {
            MusicAnniversaryPopup popup = (MusicAnniversaryPopup)it;
            // Only the number changes and the layout's wording stays; a text without +0 is left as
            // it is.
            popup.messages[0].Value = popup.messages[0].Value.Replace("+0", "+20");
            popup.release.SetActive(true);
            popup.noRelease.SetActive(false);
            popup.releaseDate.Value = "2024年6月19日";
            popup.releaseBonus.Value = popup.releaseBonus.Value.Replace("+0", "+10");
            popup.releasePeriod.Value = "6月16日〜6月22日";
            popup.noBirthday.SetActive(false);
            popup.birthdays.Show(ArtistControl.Map.Values.Where(static artist => artist.GroupCode == 18).Take(2).ToArray());
            foreach ((int i, BirthdayItemView artist) in popup.Object.GetAllInChildren<BirthdayItemView>().Index())
            {
                // The face follows the view's position, not the artist shown there: the second
                // view gets 18001.
                artist.profile.face.Sprite = VectorArt.FromSvg($"face {i}", () => ArtistPicture.Face(ArtistLook.Of(18000 + i, 0)), new(120));
                artist.detail.Value = "6月21日  スコア +10%";
            }
        }, null, false);
    }

    /// <summary>
    /// The message asks for two clears, so target is 2 and done leaves one to go; change them
    /// together.
    /// </summary>
    [Sample("Custom/Popup_MusicInfo_MissionDesc")]
    private static Popup.Params Mission() =>
        new MusicInfoMissionDescPopup.Params
        {
            title = "月夜のアンコール",
            message = "「灯台とメトロノーム」を2回クリアする",
            done = 1,
            target = 2,
            hasLink = true,
        };

    [Sample("Custom/Popup_MusicInfo_ContentView")]
    private static void View(SceneObject shown) => shown.Get<Popup>()!.Open(new MusicInfoContentViewPopup.Params { recycle = false }, null, static popup =>
    {
        Image photo = ((MusicInfoContentViewPopup)popup).photo;
        photo.Sprite = Photo(0);
        photo.Enabled = true;
    }, null, false);

    /// <summary>The songs that come with the program are there without a login.</summary>
    private static void OpenSong()
    {
        // A song table that is already open is kept, so samples can follow one another.
        if (!MusicControl.IsOpened)
            MusicControl.SetBuiltIn();
    }

    /// <summary>
    /// The number picks one of five looks and varies the card: 7 gives 18002 and 28. The part
    /// replaces the picture's own frame, so "10 0 180 284" cuts 10 off each side. It is in the name
    /// too, which keeps two cuts of one number apart.
    /// </summary>
    private static Sprite Photo(int number, string part = "0 0 200 284")
        => VectorArt.FromSvg($"photo {number} {part}", () => ArtistPicture.Card(ArtistLook.Of(18000 + (number % 5), 21 + number)).Replace("0 0 200 284", part),
            new(400, 568));
}
