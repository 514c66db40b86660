namespace Lumora;

internal static class InfoSamples
{
    [Sample("Custom/Popup_League_UserInfo")]
    private static Popup.Params Other() => new PlayerPagePopup.Params { title = "ミナトさんの情報", page = static () => Page(isMe: false) };

    [Sample("Custom/Popup_Info"), Sample("Custom/Popup_Info_ChangeColor")]
    private static Popup.Params Mine() => new PlayerPagePopup.Params { page = static () => Page(isMe: true) };

    internal static PlayerPage Page(bool isMe)
    {
        CardBookControl.Info book = ((CardBookAllPopup.Params)CardBookSamples.All()).book!;
        LeagueHubSamples.OpenWeek();
        if (!MusicControl.IsOpened)
            MusicControl.SetBuiltIn();
        InventoryControl.CardItem[] set = [.. InventoryControl.CardMap.Values.GroupBy(static it => it.Card!.ThemeCode).MaxBy(static it => it.Count())!];
        CardInfo[] cards = Array.ConvertAll(set, static it => new CardInfo { cardID = it.CardID, cardGrade = (int)it.Grade, cardLevel = it.Level });
        User user = new() { objectID = 10_482_237, nickname = isMe ? "そらまめ" : "ミナト", leaderCard = new() { cardID = set[0].CardID, grade = CardGrade.R, level = 37 } };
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
