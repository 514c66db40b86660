/*
 * Supplies invented players for showing the profile popups and views as samples. A method marked
 * with Sample either returns the parameters for a popup or fills an object it is handed. Page is
 * the common source: it puts a PlayerPage together from the card book sample, the league sample
 * and the inventory, and the other samples use it too.
 */
namespace Lumora;

internal static class InfoSamples
{
    /// <summary>
    /// The page is given as a function, so the data is built when the popup refreshes and not when
    /// the parameters are made.
    /// </summary>
    [Sample("Custom/Popup_League_UserInfo")]
    private static Popup.Params Other() => new PlayerPagePopup.Params { title = "ミナトさんの情報", page = static () => Page(isMe: false) };

    /// <summary>
    /// One set of parameters serves both layouts.
    /// </summary>
    [Sample("Custom/Popup_Info"), Sample("Custom/Popup_Info_ChangeColor")]
    private static Popup.Params Mine() => new PlayerPagePopup.Params { page = static () => Page(isMe: true) };

    [Sample("Custom/Popup_Info_ChangeProfile")]
    private static void Portraits(SceneObject shown)
    {
        // Has to come before ArtistControl.Ordered is read below, which is to give the built-in
        // artists.
        GroupControl.SetBuiltIn();
        ArtistControl.SetBuiltIn();
        // Artists without a name are left out, and at most 17 are taken.
        ArtistControl.Data[] artists = [.. ArtistControl.Ordered.Where(static it => it.Name.Length > 0).Take(17)];
        shown.Get<Popup>()!.Open(new ChangeProfilePopup.Params { artists = artists, selectedIndex = 2, recycle = false }, null, popup =>
        {
            // Faces are set once the popup has its items. Zip pairs artist and item by position
            // and stops at the shorter list, so spare items keep what they have.
            foreach ((ArtistControl.Data artist, ChangeProfileItem item) in artists.Zip(popup.Object.GetAllInChildren<ChangeProfileItem>()))
                item.profile.face.Sprite = ProfileSamples.Face(artist.Code, 0);
        }, null, false);
    }

    [Sample("Show/Profile")]
    private static void Parts(SceneObject shown)
    {
        PlayerPage page = Page(isMe: false);
        // The first view shows the week and any later one the arena, so both states can be seen
        // together.
        foreach ((int i, InfoRecordView records) in shown.GetAllInChildren<InfoRecordView>().Index())
            records.Refresh(page.Weekly, page.Arena, isLobbyModeArena: i > 0);
        InfoMyMemberView member = shown.GetInChildren<InfoMyMemberView>()!;
        (member.memberHeader.Value, member.memberName.Value, member.buttonText.Value) = ("推しメンバー", "ユノ", "見る");
    }

    internal static PlayerPage Page(bool isMe)
    {
        CardBookControl.Info book = ((CardBookAllPopup.Params)CardBookSamples.All()).book!;
        LeagueHubSamples.OpenWeek();
        // A song list that is already open is kept.
        if (!MusicControl.IsOpened)
            MusicControl.SetBuiltIn();
        // Takes the theme of which the inventory holds the most cards, so the set on the page
        // looks well filled. The inventory must not be empty: without a group MaxBy gives null,
        // and spreading that throws.
        InventoryControl.CardItem[] set = [.. InventoryControl.CardMap.Values.GroupBy(static it => it.Card!.ThemeCode).MaxBy(static it => it.Count())!];
        CardInfo[] cards = Array.ConvertAll(set, static it => new CardInfo { cardID = it.CardID, cardGrade = (int)it.Grade, cardLevel = it.Level });
        User user = new()
        {
            objectID = 10_482_237,
            nickname = isMe ? "そらまめ" : "ミナト",
            leaderCard = new() { cardID = set[0].CardID, grade = CardGrade.R, level = 37 },
        };
        // WeeklyBestScoreMusic is left out of the statistics, since BestSong reads it only when
        // neither league is known, and both are given here.
        return new()
        {
            IsMe = isMe,
            User = user,
            Info = new()
            {
                uiColorTop = isMe ? "6434e6" : "1b6cc4",
                uiColorBottom = isMe ? "bc3086" : "14908a",
                stateMsg = isMe ? "星空の下で、今日も1曲。" : "潮の音が聞こえる曲が好きです",
                repCardInfo = cards[0],
                repThemeCode = set[0].Card!.ThemeCode,
                repThemeCardList = [.. cards],
            },
            Statistics = new Dictionary<StatisticsInfoType, StatisticsInfo>
            {
                [StatisticsInfoType.WeeklyMostPlayMusic] = new() { target = "1002", value = 38 },
                [StatisticsInfoType.MonthlyAllSuperPerpectMusicCount] = new() { value = 12 },
                [StatisticsInfoType.MonthlyPlayCount] = new() { value = 148 },
                [StatisticsInfoType.MonthlyMyRecordCount] = new() { value = 23 },
                [StatisticsInfoType.MonthlyAttendanceCount] = new() { value = 21 },
            },
            League = LeagueWeeklyClass.CLASS_G2,
            Weekly = new(user) { Score = 4_153_810, RecordList = [new(1001, 1_284_900), new(1002, 1_251_360), new(1003, 1_198_040)] },
            Arena = new(user) { Score = 1_102_340, RecordList = [new(1004, 1_102_340)] },
            IsArena = true,
            Book = book,
        };
    }
}
