namespace Lumora;

/// <summary>Everything that is shown of a player, be it the one who plays or another.</summary>
public sealed class PlayerPage
{
    public required User User { get; init; }

    public required PlayerInfo Info { get; init; }

    public required IReadOnlyDictionary<StatisticsInfoType, StatisticsInfo> Statistics { get; init; }

    public LeagueWeeklyClass League { get; init; }

    /// <summary>The place in the weekly league; null when the player's own is not known.</summary>
    public Ranking? Weekly { get; init; }

    /// <summary>The place in the arena; null for who is not in it.</summary>
    public ArenaRanking? Arena { get; init; }

    public bool IsArena { get; init; }

    public CardBookControl.Info? Book { get; init; }

    public bool IsMe { get; init; }

    /// <summary>The league of the best score: among equals the weekly one.</summary>
    public Ranking? Best => BestOf(Weekly, Arena);

    /// <summary>All that its views show at once.</summary>
    public IEnumerable<WWWFile.DownloadPath?> Pictures =>
    [
        ViewControl.ToProfilePath(User.profileCode),
        CardControl.Find(Info.repCardInfo?.cardID ?? 0)?.SmallImagePath,
        LobbyBgDataControl.Find(Info.repLobbyBgCode ?? -1)?.BgImageSmall,
        .. CardControl.FindThemeToCardList(Info.repThemeCode ?? -1).Select(static it => it.SmallImagePath),
        .. (Weekly?.RecordList ?? []).Concat(Arena?.RecordList ?? []).Select(static it => MusicControl.GetData(it.MusicID)?.AlbumImagePath),
    ];

    /// <summary>This week's best song; null without one.</summary>
    public RecordInfo? BestSong
    {
        get
        {
            if (Best?.TopRecord is { Score: > 0 } top)
                return IsLeftArena ? null : top;
            // The leagues need not be known.
            return Best is null && CountOf(StatisticsInfoType.WeeklyBestScoreMusic) is >= 0 and var score
                ? new(SongOf(StatisticsInfoType.WeeklyBestScoreMusic), score) : null;
        }
    }

    /// <summary>The card that leads the player in that league.</summary>
    public InventoryControl.CardItem? BestCard =>
        Best is { } league ? IsLeftArena ? null : league.CardItem
        : Statistics.GetValueOrDefault(StatisticsInfoType.WeeklyLumora)?.target is { Length: > 0 } json && Json.Read<Card>(json) is { } card ? new(card)
        : null;

    /// <summary>The player's arena has ended, and its record went with it.</summary>
    private bool IsLeftArena => IsMe && Best is ArenaRanking && !IsArena;

    /// <summary>The player's own, as it is now.</summary>
    public static PlayerPage Mine => new()
    {
        IsMe = true,
        User = UserControl.Me!,
        Info = MyCard(),
        Statistics = UserControl.MyStatisticsInfoList,
        League = LeagueControl.LeagueClass,
        Weekly = LeagueControl.MyRanking,
        Arena = ArenaControl.MyRanking,
        IsArena = UserControl.IsArenaEntered,
        Book = CardBookControl.MyInfo,
    };

    /// <summary>The place with the better song.</summary>
    public static Ranking? BestOf(Ranking? weekly, ArenaRanking? arena) =>
        arena is not null && (weekly is null || ScoreOf(weekly) < ScoreOf(arena)) ? arena : weekly;

    /// <summary>-1 when nobody has counted it.</summary>
    public int CountOf(StatisticsInfoType type) => Statistics.GetValueOrDefault(type)?.value ?? -1;

    /// <summary>The song that a count is about; -1 for none.</summary>
    public short SongOf(StatisticsInfoType type) =>
        short.TryParse(Statistics.GetValueOrDefault(type)?.target, System.Globalization.CultureInfo.InvariantCulture, out short song) ? song : (short)-1;

    private static int ScoreOf(Ranking place) => place.TopRecord?.Score ?? 0;

    /// <summary>What was chosen at first, with the cards that the player has now.</summary>
    private static PlayerInfo MyCard()
    {
        CardControl.Data? first = CardControl.FindThemeToCardList(UserControl.LeaderTheme).FirstOrDefault();
        InventoryControl.GroupItem? deck = InventoryControl.FindToGroupItem(first?.GroupCode ?? 0);
        InventoryControl.CardItem?[] set = deck?.EachThemeBestCardItemList.GetValueOrDefault(UserControl.LeaderTheme) ?? [];
        return new()
        {
            uiColorTop = UserControl.InfoPopupTopColor,
            uiColorBottom = UserControl.InfoPopupBottomColor,
            stateMsg = UserControl.StatusMessage,
            repCardInfo = InventoryControl.FindToCardItem(UserControl.LeaderCard) is { } leader ? Show(leader) : null,
            repThemeCode = UserControl.LeaderTheme,
            repThemeCardList = [.. set.OfType<InventoryControl.CardItem>().Select(Show)],
            repLobbyBgCode = UserControl.LeaderBackground,
        };

        static CardInfo Show(InventoryControl.CardItem card) =>
            new() { cardObejctID = card.ObjectID, cardID = card.CardID, cardGrade = (int)card.Grade, cardLevel = card.Level };
    }
}
