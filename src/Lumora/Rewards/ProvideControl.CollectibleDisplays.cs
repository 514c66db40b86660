/*
 * Shows theme cards, sounds, movies, lobby backgrounds, season points, artist packs and event
 * tickets out of a Provide that the Add methods have filled. Each coroutine ends without a popup
 * when its part is empty or its codes are not found in the tables. Most only inform, but a bought
 * artist pack that is accepted starts a task of its own, which runs beside the remaining popups
 * and reports through isUsing and the callback.
 */
using System.Collections;

namespace Lumora;

// Things to collect, and the season pass.
public static partial class ProvideControl
{
    private static IEnumerator OpenLiveThemeCard(Provide given, Param info)
    {
        foreach (LiveThemeCardContext card in given.LiveThemeCardSheet)
        {
            yield return Flow.Of(done => LiveThemeControl.ShowNewCard(card, info, done));
        }
    }

    /// <summary>Sounds or movies, all in one popup.</summary>
    private static IEnumerator OpenNames(Param info, RewardPopup.TYPE kind, string icon, int text, IEnumerable<LiveThemeCardDataControl.Data?> cards)
    {
        // Codes without data arrive as null and are dropped by OfType. The list is built before
        // the popup, so that its number and its lines agree.
        List<RewardPopup.Line> names = [.. cards.OfType<LiveThemeCardDataControl.Data>()
            .Select(it => new RewardPopup.Line(icon, $"{it.ArtistData?.Name}  {Text(text, it.LiveTheme?.LocaleName ?? "")}"))];
        if (names.Count > 0)
            yield return Ask(info, kind, names.Count, it => it.lines = names);
    }

    private static IEnumerator OpenMyLobbyBgItem(Provide given, Param info)
    {
        // The codes also include backgrounds that were replaced by diamonds. Both lookups must
        // succeed, or the code is passed over.
        foreach (short code in given.MyLobbyCodeSheet)
            if (MyLobbyControl.FindBgStoreDataFromBgCode(code) is not null && LobbyBgDataControl.Find(code) is { } background)
                yield return Ask(info, RewardPopup.TYPE.MyLobby, 1, it => (it.title, it.itemPath) = (background.BgName, background.BgImageSmall));
    }

    private static IEnumerator OpenTierPoint(Provide given)
    {
        if (given.TierPoint < 1)
            yield break;
        // Without a pass, or with one that has no display data, there is no tier to compare, so a
        // notice takes the place of the reward.
        if (given.TierPointPass is not { } pass || StarPassControl.GetDisplayData(pass) is not { } display)
        {
            yield return ViewControl.Ask(PopupCodes.STAR_PASS_PERIOD);
            yield break;
        }
        yield return ViewControl.Ask("Custom/Popup_Reward", new RewardPopup.Params
        {
            type = RewardPopup.TYPE.TierPoint,
            icon = Text(181450025),
            title = Text(181450026),
            btnOkText = Text(181450028),
            detail = Text(181450027, given.TierPoint),
        });
        short tier = display.CurrentStarPassTier();
        // PrevTierLevel was stored when the points were added. With 3 stored and 4 now, the popup
        // for tier 4 follows; with 4 and 4 nothing does.
        if (given.PrevTierLevel < tier)
            yield return ViewControl.StarPassTierBuyReward(tier);
    }

    private static IEnumerator OpenArtistPack(Provide given, Param info)
    {
        // Both artist pack coroutines read the same sheet; this flag lets just one of them go on.
        if (given.IsArtistPackPackage)
            yield break;
        // The groups are flattened here, so each pack is asked about alone.
        foreach (short code in given.ArtistPackSheet.SelectMany(static it => it).Select(static it => it.artistPackCode))
        {
            PopupAnswer answer = AskToUse(info, RewardPopup.TYPE.ArtistPack, 1, it =>
            {
                (it.title, it.detail) = (info.title, info.message.Replace('/', '\n'));
                it.itemPath = ArtistStoreDataControl.ArtistCodeFindData(code)?.DescriptionImagePath;
                if (info.isStore)
                    it.btnOkText = Text(181500001);
            });
            yield return answer;
            if (!info.isStore || !answer.IsOk)
                continue;
            // It is fetched and put on while the other rewards are shown; whoever opened the road hears of that too.
            isUsing = true;
            // Callback is read now and handed over, so replacing it later does not change whom
            // this task informs.
            CoroutineTaskManager.AddTask(UseArtistPack(code, Callback));
        }
    }

    private static IEnumerator UseArtistPack(short code, Action<bool>? callback)
    {
        Flow<bool> worn = ArtistPackAssist.PutOn(code);
        yield return worn;
        // A false answer clears the flag, a true one leaves it as it stands. This comes before the
        // callback, which can therefore rely on it.
        isUsing &= worn.Answer;
        callback?.Invoke(false);
    }

    private static IEnumerator OpenArtistPackPackage(Provide given, Param info)
    {
        if (!given.IsArtistPackPackage)
            yield break;
        // One popup for each group. A pack missing from either table gets no line.
        foreach (List<ArtistPackContext> packs in given.ArtistPackSheet)
            yield return Ask(info, RewardPopup.TYPE.ArtistPackPackage, packs.Count, it => it.lines =
            [
                .. from pack in packs
                   let voice = ArtistPackDataControl.Find(pack.artistPackCode)
                   let offer = ArtistStoreDataControl.ArtistCodeFindData(pack.artistPackCode)
                   where voice is not null && offer is not null
                   select new RewardPopup.Line(voice.SignatureUse ? "edit" : "sound", offer.Name),
            ]);
    }

    /// <summary>The card itself is chosen later, out of the mailbox.</summary>
    private static IEnumerator OpenEventSelectCard(Provide given)
    {
        // A quantity of 3 was stored as three entries, so it leads to three popups in a row.
        foreach (EventSelectCard ticket in given.EventSelectCardList)
            if (EventSelectCardControl.Find(ticket.ProvideItem) is { } offer)
                yield return ViewControl.Ask("Custom/Popup_Reward", new RewardPopup.Params
                {
                    type = RewardPopup.TYPE.EventSelectCard,
                    title = Text(181700001),
                    btnOkText = Text(21600000),
                    itemPath = offer.ProductImagePath,
                    detail = Text(181700002, offer.Name),
                });
    }
}
