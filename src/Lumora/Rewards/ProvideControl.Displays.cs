using System.Collections;
using System.Globalization;

namespace Lumora;

// Currencies, counters and tickets: one popup for each. What only counts is credited when its popup closes.
public static partial class ProvideControl
{
    private static IEnumerator Show(Provide given, Param info, string tag) => info.type switch
    {
        TYPE.Unlock => OpenUnlock(info),
        TYPE.Card => OpenCard(given, info, tag),
        TYPE.Diamond => Count(info, RewardPopup.TYPE.Diamond, given.PaidDiamond + given.FreeDiamond, () =>
        {
            UserControl.PaidDiamond += given.PaidDiamond;
            UserControl.FreeDiamond += given.FreeDiamond;
        }),
        TYPE.Rhythm => OpenRhythmPoint(given, info),
        TYPE.Ticket => Count(info, RewardPopup.TYPE.Headphone, given.PaidHeadphone + given.FreeHeadphone, () =>
        {
            UserControl.PaidHeadphone += given.PaidHeadphone;
            UserControl.FreeHeadphone += given.FreeHeadphone;
        }),
        TYPE.NicknameChanger => Count(info, 70603001, given.NicknameChanger, () => UserControl.NicknameChanger += given.NicknameChanger),
        TYPE.CardInventoryExpand => Count(info, 36013214, given.CardInventoryExpand, () => UserControl.CardInvenMaxCount += given.CardInventoryExpand),
        TYPE.Special => Count(info, RewardPopup.TYPE.VexoCoin, given.PaidVexaCoin + given.FreeVexaCoin, () =>
        {
            UserControl.PaidVexaCoin += given.PaidVexaCoin;
            UserControl.FreeVexaCoin += given.FreeVexaCoin;
        }),
        TYPE.ThemeChanger => OpenThemeChanger(given, info),
        TYPE.SelectCard => OpenSelectCards(given, info),
        TYPE.MaterialCard => OpenMaterialCard(given, info),
        TYPE.JumpUpTicket => Count(info, RewardPopup.TYPE.JumpUpTicket, given.JumpUpTicketCount),
        TYPE.Profile => OpenProfile(given, info),
        TYPE.Mic => Count(info, RewardPopup.TYPE.Mic, given.PaidMic + given.FreeMic, () =>
        {
            UserControl.PaidMic += given.PaidMic;
            UserControl.FreeMic += given.FreeMic;
        }),
        TYPE.ArenaCoin => Count(info, RewardPopup.TYPE.ArenaCoin, given.PaidArenaCoin + given.FreeArenaCoin, () =>
        {
            UserControl.PaidArenaCoin += given.PaidArenaCoin;
            UserControl.FreeArenaCoin += given.FreeArenaCoin;
        }),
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

    private static IEnumerator Count(Param info, RewardPopup.TYPE kind, int count, Action? credit = null)
    {
        if (count < 1)
            yield break;
        yield return Ask(info, kind, count);
        credit?.Invoke();
    }

    /// <summary>The same for what has no picture.</summary>
    private static IEnumerator Count(Param info, int text, int count, Action credit)
    {
        if (count < 1)
            yield break;
        yield return ViewControl.Ask("System/Popup_Notice_1Btn",
            new() { icon = info.icon, title = info.title, message = Text(text, count), btnOkText = info.btnOkText });
        credit();
    }

    private static IEnumerator OpenRhythmPoint(Provide given, Param info)
    {
        int count = given.PaidRhythmPoint + given.FreeRhythmPoint;
        if (count < 1)
            yield break;
        RewardPopup.Line[] bonuses =
        [
            new("fire", Text(100703017), given.BurningTimeBonusRhythmPoint, Counts: true),
            new("heart", Text(100703020), given.ComebackBonusRhythmPoint, Counts: true),
            new("trophy", LeagueWeeklyRewardControl.FindClass(LeagueControl.LeagueClass)?.BonusText ?? "", given.LeagueBonusRhythmPoint),
        ];
        PopupAnswer answer = Ask(info, RewardPopup.TYPE.RhythmPoint, count, it =>
        {
            it.lines = [.. bonuses.Where(static it => it.Bonus > 0)];
            it.showAd = info.showAd && ADControl.IsEnabled(ADType.Reward);
        });
        yield return answer;
        isUsing |= answer.Result.selectedButtonIndex == RewardPopup.More;
        UserControl.PaidRhythmPoint += given.PaidRhythmPoint;
        UserControl.FreeRhythmPoint += given.FreeRhythmPoint + bonuses.Sum(static it => it.Bonus);
    }

    private static IEnumerator OpenThemeChanger(Provide given, Param info)
    {
        if (given.ThemeChanger < 1)
            yield break;
        PopupAnswer answer = AskToUse(info, RewardPopup.TYPE.ThemeChanger, given.ThemeChanger);
        yield return answer;
        UserControl.ThemeChanger += given.ThemeChanger;
        if (info.isStore && answer.IsOk)
            yield return GoToInventory();
    }

    private static IEnumerator OpenProfile(Provide given, Param info)
    {
        foreach (List<ProfileContext> pictures in given.ProfileSheet)
            yield return Ask(info, RewardPopup.TYPE.Profile, pictures.Count, it =>
            {
                it.detail = Text(pictures[0].createdAt == 0 ? 186001007 : 70001001);
                it.profileList = [.. pictures.Select(static picture => ViewControl.ToProfilePath(picture.profileCode))];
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
    private static Flow<bool> GoToInventory()
    {
        isUsing = true;
        return LeaveForInventory();
    }

    /// <summary>Goes to the inventory and closes all popups.</summary>
    public static Flow<bool> LeaveForInventory()
    {
        Flow<bool> way = new(static _ => PopupRoot.Instance?.ClosePopupForce());
        if (SceneControl.SceneId == SceneControl.SCENE_TYPE.Inventory)
            way.End(true);
        else
            SceneControl.OpenScene(SceneControl.SCENE_TYPE.Inventory, () => way.End(true));
        return LoadingIndicator.While(way);
    }

    private static string Text(int code, params object[] arguments) => string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(code), arguments);
}
