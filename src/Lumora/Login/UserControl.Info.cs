using System.Globalization;

namespace Lumora;

// What the player shows of themselves, and what the server counts.
public static partial class UserControl
{
    /// <summary>The card by which the player presents themselves; null until it was fetched.</summary>
    public static PlayerInfo? MyInfo { get; private set; }

    public static Dictionary<StatisticsInfoType, StatisticsInfo> MyStatisticsInfoList { get; private set; } = [];

    /// <summary>Pictures and movies of songs by code.</summary>
    public static Dictionary<short, MusicContentInfo> MyMusicContentInfoList { get; } = [];

    public static string InfoPopupTopColor => MyInfo?.uiColorTop ?? "";

    public static string InfoPopupBottomColor => MyInfo?.uiColorBottom ?? "";

    public static string StatusMessage => MyInfo?.stateMsg ?? "";

    /// <summary>The number of the card; -1 for none, as for theme and background.</summary>
    public static long LeaderCard => MyInfo?.repCardInfo?.cardObejctID ?? -1;

    public static int LeaderTheme => MyInfo?.repThemeCode ?? -1;

    public static short LeaderBackground => MyInfo?.repLobbyBgCode ?? -1;

    public static short WeeklyBestScoreMusicCode => Target(StatisticsInfoType.WeeklyBestScoreMusic);

    public static int WeeklyBestScoreMusicScore => Count(StatisticsInfoType.WeeklyBestScoreMusic);

    /// <summary>The card with this week's best score; an empty one without a score.</summary>
    public static Card WeeklyLumoraCard =>
        MyStatisticsInfoList.GetValueOrDefault(StatisticsInfoType.WeeklyLumora)?.target is { Length: > 0 } card ? Json.Read<Card>(card) ?? new() : new();

    public static int WeeklyLumoraScore => Count(StatisticsInfoType.WeeklyLumora);

    public static int BestCardbook => Count(StatisticsInfoType.BestCardbook);

    public static void GetMyInfo(Action<int>? callback) => Ask(answer => Account.getMyInfo((handle, info) =>
    {
        info?.repThemeCardList = OneOfEachArtist(info.repThemeCardList);
        MyInfo = info ?? MyInfo;
        answer(handle);
    }, ObjectID), null, callback);

    // What is asked of others can fail without harm.

    /// <summary>How another player stands in the leagues.</summary>
    public static void GetUserInfo(long player, Action<int, UserLeagues?>? callback) =>
        Game.getUserInfo((handle, leagues) => callback?.Invoke(handle.code, leagues), player).setExternalOption(ApiExceptControl.FLAG_OPTIONAL);

    public static void GetOtherPlayerInfo(long player, Action<int, PlayerInfo?>? callback) =>
        Account.getMyInfo((handle, info) => callback?.Invoke(handle.code, info), player).setExternalOption(ApiExceptControl.FLAG_OPTIONAL);

    public static void GetOtherStatistics(long player, Action<int, List<StatisticsInfo>?>? callback) =>
        Account.getStatistics((handle, list) => callback?.Invoke(handle.code, list), player).setExternalOption(ApiExceptControl.FLAG_OPTIONAL);

    /// <summary>Changes one part of the card.</summary>
    /// <param name="category">Which one.</param>
    /// <param name="number">The new card, theme or background; -1 for none.</param>
    /// <param name="text">The new colour or message.</param>
    /// <param name="callback">Told how it went.</param>
    public static void ChangeMyInfo(PlayerInfoCategory category, long number, string text, Action<int>? callback)
        => Ask(answer => Account.changeMyInfo(answer, category, number, text), () => Change(MyInfo, category, number, text), callback);

    public static void GetMyStatistics(Action<int>? callback) => Ask(answer => Account.getStatistics((handle, list) =>
    {
        if (list is not null)
            MyStatisticsInfoList = ToMap(list);
        answer(handle);
    }, ObjectID).setExternalOption(ApiExceptControl.FLAG_OPTIONAL), null, callback);

    /// <summary>One of each type. Of several the period that ends first is the present one.</summary>
    internal static Dictionary<StatisticsInfoType, StatisticsInfo> ToMap(List<StatisticsInfo> list) =>
        list.OrderBy(static it => it.endAt ?? -1).DistinctBy(static it => it.Type).ToDictionary(static it => it.Type);

    public static void SetStatistics(StatisticsInfoType type, string target, int value, Action<int>? callback) =>
        Ask(answer => Account.setStatistics(answer, type, target, value).setExternalOption(ApiExceptControl.FLAG_OPTIONAL), () =>
    {
        if (MyStatisticsInfoList.TryGetValue(type, out StatisticsInfo? info))
            (info.target, info.value) = (target, value);
    }, callback);

    /// <summary>Fetches which pictures and movies of songs the player has.</summary>
    public static void GetUserMusicContentsStatus(Action<int>? callback) => Ask(answer => Account.getUserMusicContentsStatus((handle, list) =>
    {
        if (list is not null)
        {
            MyMusicContentInfoList.Clear();
            list.ForEach(static it => MyMusicContentInfoList.TryAdd(it.contentsCode, it));
        }
        answer(handle);
    }), null, callback);

    public static void UnlockUserMusicContents(short contentsCode, short type, Action<int>? callback) =>
        Ask(answer => Account.unlockUserMusicContents((handle, info) =>
    {
        if (info is not null)
            MyMusicContentInfoList[info.contentsCode] = info;
        answer(handle);
    }, contentsCode, type), null, callback);

    public static MusicContentInfo? GetMusicContentInfo(short contentsCode) => MyMusicContentInfoList.GetValueOrDefault(contentsCode);

    public static bool IsHaveMusicContent(short contentsCode) => GetMusicContentInfo(contentsCode)?.status == MusicContentInfo.Status.Have;

    private static void Change(PlayerInfo? info, PlayerInfoCategory category, long number, string text)
    {
        switch (category)
        {
            case PlayerInfoCategory.InfoPopupTopColor:
                info?.uiColorTop = text;
                break;
            case PlayerInfoCategory.InfoPopupBottomColor:
                info?.uiColorBottom = text;
                break;
            case PlayerInfoCategory.LeaderCard:
                info?.repCardInfo = InventoryControl.FindToCardItem(number) is { Raw: var card }
                    ? new() { cardObejctID = number, cardID = card.cardID, cardGrade = (int)card.grade, cardLevel = card.level }
                    : new() { cardObejctID = number };
                break;
            case PlayerInfoCategory.LeaderTheme:
                info?.repThemeCode = (int)number;
                break;
            case PlayerInfoCategory.LeaderBackground:
                info?.repLobbyBgCode = (short)number;
                break;
            case PlayerInfoCategory.StatusMsg:
                info?.stateMsg = text;
                break;
        }
    }

    /// <summary>The best card of each artist, in the order in which the artists come.</summary>
    private static List<CardInfo> OneOfEachArtist(List<CardInfo>? cards) =>
    [
        .. from card in cards ?? []
        let artist = CardControl.Find(card.cardID)?.ArtistCode
        where artist is not null
        group card by artist into own
        select own.MaxBy(static it => (it.cardGrade, it.cardLevel)),
    ];

    private static int Count(StatisticsInfoType type) => MyStatisticsInfoList.GetValueOrDefault(type)?.value ?? -1;

    /// <summary>The song that it is about.</summary>
    private static short Target(StatisticsInfoType type)
        => short.TryParse(MyStatisticsInfoList.GetValueOrDefault(type)?.target, CultureInfo.InvariantCulture, out short code) ? code : (short)-1;
}
