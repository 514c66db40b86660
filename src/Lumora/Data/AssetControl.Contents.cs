using System.Collections;

namespace Lumora;

// What reads the tables. Each control opens after those that it looks things up in, and closes before them.
public static partial class AssetControl
{
    private readonly record struct Content(string Name, Action? Open, Action? Close);

    private static readonly Content[] Contents =
    [
        new(nameof(ConfiguredSettings), ConfiguredSettings.Open, null),
        new(nameof(URLsControl), URLsControl.Open, URLsControl.Close),
        new(nameof(UpdateNoticeControl), OpenUpdateNotices, UpdateNoticeControl.Close),
        new(nameof(LocalePopupControl), LocalePopupControl.Open, LocalePopupControl.Close),
        new(nameof(ExtraResourceControl), ExtraResourceControl.Open, ExtraResourceControl.Close),
        new(nameof(SpecialTypeDataControl), SpecialTypeDataControl.Open, SpecialTypeDataControl.Close),
        new(nameof(ThemeTypeControl), ThemeTypeControl.Open, ThemeTypeControl.Close),
        new(nameof(ThemeControl), ThemeControl.Open, ThemeControl.Close),
        new(nameof(ArtistControl), ArtistControl.Open, ArtistControl.Close),
        new(nameof(MajorGroupControl), MajorGroupControl.Open, MajorGroupControl.Close),
        new(nameof(GroupControl), GroupControl.Open, GroupControl.Close),
        new(nameof(ProfileControl), ProfileControl.Open, ProfileControl.Close),
        new(nameof(ComebackAttendanceControl), ComebackAttendanceControl.Open, ComebackAttendanceControl.Close),
        new(nameof(LeagueWeeklyInfoControl), LeagueWeeklyInfoControl.Open, LeagueWeeklyInfoControl.Close),
        new(nameof(LeagueWeeklyRewardControl), LeagueWeeklyRewardControl.Open, LeagueWeeklyRewardControl.Close),
        new(nameof(MusicControl), MusicControl.Open, MusicControl.Close),
        new(nameof(CardIntensifyControl), CardIntensifyControl.Open, CardIntensifyControl.Close),
        new(nameof(IntensifyEventControl), null, IntensifyEventControl.Close),
        new(nameof(CardControl), CardControl.Open, CardControl.Close),
        new(nameof(CardPackYearControl), CardPackYearControl.Open, CardPackYearControl.Close),
        new(nameof(CardStoreControl), CardStoreControl.Open, CardStoreControl.Close),
        new(nameof(CardInvenExpandStoreControl), CardInvenExpandStoreControl.Open, CardInvenExpandStoreControl.Close),
        new(nameof(SelectCardControl), SelectCardControl.Open, SelectCardControl.Close),
        new(nameof(CashPurchaseEventDataControl), CashPurchaseEventDataControl.Open, CashPurchaseEventDataControl.Close),
        new(nameof(DiamondStoreControl), DiamondStoreControl.Open, DiamondStoreControl.Close),
        new(nameof(PopupListStoreControl), PopupListStoreControl.Open, PopupListStoreControl.Close),
        new(nameof(MyStoreControl), MyStoreControl.Open, MyStoreControl.Close),
        new(nameof(MyStoreInfoControl), MyStoreInfoControl.Open, MyStoreInfoControl.Close),
        new(nameof(LiveThemeDataControl), LiveThemeDataControl.Open, LiveThemeDataControl.Close),
        new(nameof(LiveThemeGifDataControl), LiveThemeGifDataControl.Open, LiveThemeGifDataControl.Close),
        new(nameof(LiveThemeCardDataControl), LiveThemeCardDataControl.Open, LiveThemeCardDataControl.Close),
        new(nameof(LiveThemeSoundDataControl), LiveThemeSoundDataControl.Open, LiveThemeSoundDataControl.Close),
        new(nameof(LiveThemePackageDataControl), LiveThemePackageDataControl.Open, LiveThemePackageDataControl.Close),
        new(nameof(CollectionAchievementDataControl), CollectionAchievementDataControl.Open, CollectionAchievementDataControl.Close),
        new(nameof(CollectionPointDataControl), CollectionPointDataControl.Open, CollectionPointDataControl.Close),
        new(nameof(LobbyBgDataControl), LobbyBgDataControl.Open, LobbyBgDataControl.Close),
        new(nameof(LobbyBgStoreDataControl), LobbyBgStoreDataControl.Open, LobbyBgStoreDataControl.Close),
        new(nameof(EventSelectCardControl), EventSelectCardControl.Open, EventSelectCardControl.Close),
        new(nameof(SpecialUserControl), SpecialUserControl.Open, SpecialUserControl.Close),
        new(nameof(RhythmPointStoreControl), RhythmPointStoreControl.Open, RhythmPointStoreControl.Close),
        new(nameof(HeadphoneStoreControl), HeadphoneStoreControl.Open, HeadphoneStoreControl.Close),
        new(nameof(SpecialStoreControl), SpecialStoreControl.Open, SpecialStoreControl.Close),
        new(nameof(CommonControl), CommonControl.Open, CommonControl.Close),
        new(nameof(InputControl), InputControl.Open, InputControl.Close),
        new(nameof(HelpControl), HelpControl.Open, HelpControl.Close),
        new(nameof(HiddenGameControl), HiddenGameControl.Open, HiddenGameControl.Close),
        new(nameof(LumoraLeagueRewardControl), LumoraLeagueRewardControl.Open, LumoraLeagueRewardControl.Close),
        new(nameof(NpcControl), NpcControl.Open, NpcControl.Close),
        new(nameof(GameControl), GameControl.Open, GameControl.Close),
        new(nameof(AttendanceControl), AttendanceControl.Open, AttendanceControl.Close),
        new(nameof(AttendanceConsecutiveControl), AttendanceConsecutiveControl.Open, AttendanceConsecutiveControl.Close),
        new(nameof(WordFilterControl), WordFilterControl.Open, WordFilterControl.Close),
        new(nameof(CollectEventDataControl), CollectEventDataControl.Open, CollectEventDataControl.Close),
        new(nameof(MissionDetailControl), MissionDetailControl.Open, MissionDetailControl.Close),
        new(nameof(MissionDataControl), MissionDataControl.Open, MissionDataControl.Close),
        new(nameof(EventMissionDataControl), EventMissionDataControl.Open, EventMissionDataControl.Close),
        new(nameof(EventManagementControl), EventManagementControl.Open, EventManagementControl.Close),
        new(nameof(PopupHelpControl), PopupHelpControl.Open, PopupHelpControl.Close),
        new(nameof(PremiumPassRewardControl), PremiumPassRewardControl.Open, PremiumPassRewardControl.Close),
        new(nameof(FreePassRewardControl), FreePassRewardControl.Open, FreePassRewardControl.Close),
        new(nameof(PassMissionControl), PassMissionControl.Open, PassMissionControl.Close),
        new(nameof(StarPassControl), StarPassControl.Open, StarPassControl.Close),
        new(nameof(ArenaInfoControl), ArenaInfoControl.Open, ArenaInfoControl.Close),
        new(nameof(ArenaRewardControl), ArenaRewardControl.Open, ArenaRewardControl.Close),
        new(nameof(ArenaControl), ArenaControl.Open, ArenaControl.Close),
        new(nameof(ArtistPackDataControl), ArtistPackDataControl.Open, ArtistPackDataControl.Close),
        new(nameof(ArtistStoreDataControl), ArtistStoreDataControl.Open, ArtistStoreDataControl.Close),
        new(nameof(GuideControl), GuideControl.Open, GuideControl.Close),
        new(nameof(StoreMenuControl), StoreMenuControl.Open, StoreMenuControl.Close),
        new(nameof(StoreNewsControl), StoreNewsControl.Open, StoreNewsControl.Close),
        new(nameof(LocalPushControl), LocalPushControl.Open, LocalPushControl.Close),
        new(nameof(EventAttendanceControl), EventAttendanceControl.Open, EventAttendanceControl.Close),
        new(nameof(AttendanceManagementControl), AttendanceManagementControl.Open, AttendanceManagementControl.Close),
        new(nameof(PlaytimeAttendanceControl), PlaytimeAttendanceControl.Open, PlaytimeAttendanceControl.Close),
        new(nameof(PointRewardControl), PointRewardControl.Open, PointRewardControl.Close),
        new(nameof(MyRecordControl), MyRecordControl.Open, MyRecordControl.Close),
        new(nameof(WorldRecordControl), WorldRecordControl.Open, WorldRecordControl.Close),
        new(nameof(RecommendStoreControl), OpenRecommendStore, RecommendStoreControl.Close),
        new(nameof(ShareHashtagControl), ShareHashtagControl.Open, ShareHashtagControl.Close),
        new(nameof(MusicContentsTabDataControl), MusicContentsTabDataControl.Open, MusicContentsTabDataControl.Close),
        new(nameof(MusicContentsDataControl), MusicContentsDataControl.Open, MusicContentsDataControl.Close),
        new(nameof(NewsControl), null, NewsControl.Close),
    ];

    /// <summary>The server has said what it has to tell the players, or that it cannot.</summary>
    private static bool IsUpdateNoticeLoaded { get; set; }

    /// <summary>Opens every control. One that fails is named in the log and keeps none of the others from opening.</summary>
    private static IEnumerator OnOpenContents(CancellableSignal signal)
    {
        State = STATE.OpenContents;
        IsUpdateNoticeLoaded = false;
        foreach (Content content in Contents)
            Guard(content.Name, content.Open);
        while (!IsUpdateNoticeLoaded)
            yield return Until.EndOfFrame;
    }

    private static void CloseAssetContents()
    {
        foreach (Content content in Contents.Reverse())
            Guard(content.Name, content.Close);
    }

    private static void OpenUpdateNotices()
    {
        try
        {
            UpdateNoticeControl.Open(static () => IsUpdateNoticeLoaded = true);
        }
        catch
        {
            IsUpdateNoticeLoaded = true;
            throw;
        }
    }

    private static void OpenRecommendStore()
    {
        RecommendStoreControl.Open();
        if (Bundle?.context?.GetValueOrDefault(nameof(RecommendStoreData)) is { } table)
            RecommendStoreControl.Version = table.version;
    }

    private static void Guard(string name, Action? step)
    {
        try
        {
            step?.Invoke();
        }
        catch (Exception fault)
        {
            DebugX.LogError($"{name}: {fault}");
        }
    }
}
