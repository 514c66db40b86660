using System.Collections;
using System.Globalization;

namespace Lumora;

// Currencies, counters and tickets. What only counts comes together in one popup, and is credited when that closes.
public static partial class ProvideControl
{
    /// <summary>What only counts.</summary>
    /// <param name="Kind">Its look, where it comes alone.</param>
    /// <param name="Goods">How much of it came.</param>
    /// <param name="Credit">Makes it the player's.</param>
    private sealed record Counted(RewardPopup.TYPE Kind, Goods Goods, Action? Credit = null);

    /// <summary>What has a popup of its own.</summary>
    /// <param name="given">What came.</param>
    /// <param name="info">The kind of it that is shown, and in which words.</param>
    /// <param name="tag">Under which it came.</param>
    private static IEnumerator Show(Provide given, Param info, string tag) => info.type switch
    {
        TYPE.Unlock => OpenUnlock(info),
        TYPE.Card => OpenCard(given, info, tag),
        TYPE.Rhythm => OpenRhythmPoint(given, info),
        TYPE.ThemeChanger => OpenThemeChanger(given, info),
        TYPE.NicknameChanger => Count(info, 70603001, given.NicknameChanger, () => UserControl.NicknameChanger += given.NicknameChanger),
        TYPE.CardInventoryExpand => Count(info, 36013214, given.CardInventoryExpand, () => UserControl.CardInvenMaxCount += given.CardInventoryExpand),
        TYPE.SelectCard => OpenSelectCards(given, info),
        TYPE.MaterialCard => OpenMaterialCard(given, info),
        TYPE.Profile => OpenProfile(given, info),
        TYPE.LiveThemeCard => OpenLiveThemeCard(given, info),
        TYPE.Sound => OpenNames(info, RewardPopup.TYPE.Sound, "sound", 181417027, given.SoundSheet.Select(LiveThemeCardDataControl.FindAsSoundID)),
        TYPE.Video => OpenNames(info, RewardPopup.TYPE.Video, "movie", 181417028, given.VideoSheet.Select(LiveThemeCardDataControl.FindAsVideoID)),
        TYPE.MyLobbyBg => OpenMyLobbyBgItem(given, info),
        TYPE.TierPoint => OpenTierPoint(given),
        TYPE.ArtistPack => OpenArtistPack(given, info),
        TYPE.ArtistPackPackage => OpenArtistPackPackage(given, info),
        TYPE.EventSelectCard => OpenEventSelectCard(given),
        _ => throw new ArgumentOutOfRangeException(nameof(info), info.type, "No reward"),
    };

    /// <summary>Null for a kind that has a popup of its own.</summary>
    private static Counted? CountedOf(Provide given, Param info) => info.type switch
    {
        TYPE.Diamond => new(RewardPopup.TYPE.Diamond, new(PaymentCategory.DIAMOND, given.PaidDiamond + given.FreeDiamond), () =>
        {
            UserControl.PaidDiamond += given.PaidDiamond;
            UserControl.FreeDiamond += given.FreeDiamond;
        }),
        TYPE.Rhythm when BonusesOf(given).Length == 0 =>
            new(RewardPopup.TYPE.RhythmPoint, new(PaymentCategory.RHYTHM_POINT, given.PaidRhythmPoint + given.FreeRhythmPoint), () => Credit(given)),
        TYPE.Ticket => new(RewardPopup.TYPE.Headphone, new(PaymentCategory.HEADPHONE, given.PaidHeadphone + given.FreeHeadphone), () =>
        {
            UserControl.PaidHeadphone += given.PaidHeadphone;
            UserControl.FreeHeadphone += given.FreeHeadphone;
        }),
        TYPE.Special => new(RewardPopup.TYPE.VexoCoin, new(PaymentCategory.VEXACOIN, given.PaidVexaCoin + given.FreeVexaCoin), () =>
        {
            UserControl.PaidVexaCoin += given.PaidVexaCoin;
            UserControl.FreeVexaCoin += given.FreeVexaCoin;
        }),
        TYPE.ThemeChanger when !info.isStore =>
            new(RewardPopup.TYPE.ThemeChanger, new(PaymentCategory.THEME_CHANGER, given.ThemeChanger), () => UserControl.ThemeChanger += given.ThemeChanger),
        TYPE.JumpUpTicket => new(RewardPopup.TYPE.JumpUpTicket, new(PaymentCategory.JUMPUP_TICKET, given.JumpUpTicketCount)),
        TYPE.Mic => new(RewardPopup.TYPE.Mic, new(PaymentCategory.MIC, given.PaidMic + given.FreeMic), () =>
        {
            UserControl.PaidMic += given.PaidMic;
            UserControl.FreeMic += given.FreeMic;
        }),
        TYPE.ArenaCoin => new(RewardPopup.TYPE.ArenaCoin, new(PaymentCategory.ARENACOIN, given.PaidArenaCoin + given.FreeArenaCoin), () =>
        {
            UserControl.PaidArenaCoin += given.PaidArenaCoin;
            UserControl.FreeArenaCoin += given.FreeArenaCoin;
        }),
        _ => null,
    };

    /// <param name="info">The first kind of them, and in which words they are shown.</param>
    /// <param name="counted">All that came; empty afterwards.</param>
    private static IEnumerator OpenCounted(Param info, List<Counted> counted)
    {
        Counted[] all = [.. counted];
        counted.Clear();
        if (!info.isSeen && all is [var only])
            yield return Ask(info, only.Kind, only.Goods.Quantity);
        else if (!info.isSeen && all.Length > 1)
            yield return Ask(info, RewardPopup.TYPE.Several, all.Length, it => it.several = [.. all.Select(static one => (one.Kind, one.Goods))]);
        foreach (Counted one in all)
            one.Credit?.Invoke();
    }

    /// <summary>For what has no picture.</summary>
    private static IEnumerator Count(Param info, int text, int count, Action credit)
    {
        if (count < 1)
            yield break;
        yield return ViewControl.Ask("System/Popup_Notice_1Btn",
            new() { icon = info.icon, title = info.title, message = Text(text, count), btnOkText = info.btnOkText });
        credit();
    }

    /// <summary>What came on top of the rhythm points of a play.</summary>
    private static RewardPopup.Line[] BonusesOf(Provide given) =>
    [
        .. new RewardPopup.Line[]
        {
            new("fire", Text(100703017), given.BurningTimeBonusRhythmPoint, Counts: true),
            new("heart", Text(100703020), given.ComebackBonusRhythmPoint, Counts: true),
            new("present", Text(100703021), given.GiftRhythmPoint, Counts: true),
            new("trophy", LeagueWeeklyRewardControl.FindClass(LeagueControl.LeagueClass)?.BonusText ?? "", given.LeagueBonusRhythmPoint),
        }.Where(static it => it.Bonus > 0),
    ];

    private static IEnumerator OpenRhythmPoint(Provide given, Param info)
    {
        RewardPopup.Line[] bonuses = BonusesOf(given);
        yield return Ask(info, RewardPopup.TYPE.RhythmPoint, given.PaidRhythmPoint + given.FreeRhythmPoint, it => it.lines = [.. bonuses]);
        Credit(given);
        UserControl.FreeRhythmPoint += bonuses.Sum(static it => it.Bonus);
    }

    private static void Credit(Provide given)
    {
        UserControl.PaidRhythmPoint += given.PaidRhythmPoint;
        UserControl.FreeRhythmPoint += given.FreeRhythmPoint;
    }

    private static IEnumerator OpenThemeChanger(Provide given, Param info)
    {
        if (given.ThemeChanger < 1)
            yield break;
        PopupAnswer answer = AskToUse(info, RewardPopup.TYPE.ThemeChanger, given.ThemeChanger);
        yield return answer;
        UserControl.ThemeChanger += given.ThemeChanger;
        if (answer.IsOk)
            yield return GoToInventory(isForUpgrade: false);
    }

    private static IEnumerator OpenProfile(Provide given, Param info)
    {
        foreach (List<ProfileContext> pictures in given.ProfileSheet)
            yield return Ask(info, RewardPopup.TYPE.Profile, pictures.Count, it =>
            {
                it.detail = Text(pictures[0].createdAt == 0 ? 186001007 : 70001001);
                it.pictures = [.. pictures.Select(static picture => ViewControl.ToProfilePath(picture.profileCode))];
            });
    }

    private static IEnumerator OpenUnlock(Param info)
    {
        yield return Ask(info, RewardPopup.TYPE.Unlock, 1, it => (it.icon, it.title, it.detail) = (info.icon, info.title, info.message));
    }

    /// <summary>Says above the reward where it comes from; its name is in its layout.</summary>
    private static PopupAnswer Ask(Param info, RewardPopup.TYPE kind, int count, Action<RewardPopup.Params>? fill = null)
    {
        RewardPopup.Params p = new() { type = kind, value = count, icon = info.title, btnOkText = info.btnOkText.Length > 0 ? info.btnOkText : null };
        fill?.Invoke(p);
        return ViewControl.Ask("Custom/Popup_Reward", p);
    }

    /// <summary>The same for what can be used at once when it was bought: then the confirm button does so.</summary>
    private static PopupAnswer AskToUse(Param info, RewardPopup.TYPE kind, int count, Action<RewardPopup.Params>? fill = null) => Ask(info, kind, count, it =>
    {
        if (info.isStore || (kind == RewardPopup.TYPE.SelectCard && info.ticketsToUse is not null))
            (it.btnCancelText, it.btnOkText) = (Text(40103602), Text(21700013));
        fill?.Invoke(it);
    });

    /// <summary>There things are used. All popups close, and the rewards that are left are shown there.</summary>
    private static Flow<bool> GoToInventory(bool isForUpgrade)
    {
        isUsing = true;
        return LeaveForInventory(isForUpgrade);
    }

    /// <summary>Goes to the inventory and closes all popups.</summary>
    /// <param name="isForUpgrade">It begins with the upgrade of a card.</param>
    public static Flow<bool> LeaveForInventory(bool isForUpgrade)
    {
        Flow<bool> way = new(static _ => PopupRoot.Instance?.ClosePopupForce());
        if (SceneControl.SceneId == SceneControl.SCENE_TYPE.Inventory)
            way.End(true);
        else
        {
            InventoryControl.IsUpgradeWanted = isForUpgrade;
            SceneControl.OpenScene(SceneControl.SCENE_TYPE.Inventory, () => way.End(true));
        }
        return LoadingIndicator.While(way);
    }

    private static string Text(int code, params object[] arguments) => string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(code), arguments);
}
