/*
 * Joins the steps around an artist pack into flows that a page can wait for. PutOn installs the
 * files, equips the pack and lets the artist speak; TakeOff only equips. Buy explains offers that
 * are free or not for sale, and makes a Purchase of the others. What is worn or owned is not kept
 * here but in UserControl and ArtistPackDataControl, which the steps change.
 */
using System.Collections;
using System.Globalization;

namespace Lumora;

/// <summary>Sells artist packs, and puts them on and off.</summary>
public static class ArtistPackAssist
{
    private const int Kind = 64000008, Got = 181500003, Wear = 181500004;
    private const string Tag = "buyArtistPack";

    /// <summary>Fetches what is missing of a pack, and puts it on; its artist says hello.</summary>
    /// <returns>Answers whether the player wears it now.</returns>
    public static Flow<bool> PutOn(short pack)
    {
        return Flow.Run<bool>(Steps);

        IEnumerator Steps(Flow<bool> flow)
        {
            Flow<bool> install = InstallArtistPackAssist.Open(pack);
            yield return install;
            // Without its files the pack isn't put on, and the request to equip it is never sent.
            if (!install.Answer)
                yield break;
            Flow<bool> equipping = Equip(pack, isEquip: true);
            yield return equipping;
            // Asked only now because EquipArtistPack sets UserControl.ArtistPackCode before it
            // reports success, so the pack worn by this time is the new one.
            if (equipping.Answer && VoiceControl.IsVoiceUse(VoiceControl.VoiceType.Lobby_Ready))
            {
                VoiceControl.PlayVoice(VoiceControl.VoiceType.Lobby_Ready);
                StoreMusic.StepBack();
            }
            // The answer is that of equipping alone; a pack that says nothing still counts as put
            // on.
            flow.End(equipping.Answer);
        }
    }

    /// <summary>
    /// Needs no files, so nothing is installed first.
    /// </summary>
    public static Flow<bool> TakeOff(short pack) => Equip(pack, isEquip: false);

    /// <returns>Answers as a <see cref="Purchase"/> does.</returns>
    public static Flow<int> Buy(ArtistStoreDataControl.Data offer) => offer.IsNonPurchasable || offer.IsFree
        ? Flow.Run<int>(_ => Explain(offer.IsFree ? PopupCodes.ARTIST_PACK_FREE : PopupCodes.ARTIST_PACK_NOT_FOR_SALE))
        : new Purchase
        {
            Question = new()
            {
                type = StoreBuyPopup.TYPE.ArtistPack,
                productPath = offer.DescriptionImagePath,
                name = offer.Name,
                detail = LocaleControl.GetString(Kind),
                prices = [offer.Price],
                detailClickedCallback = popup => popup.StepAside(ShowDetails(offer)),
            },
            Call = () => Store.buyArtistPack(null, offer.Code),
            Show = call => RewardRoad.Show(ProvideControl.CreateList(call.Result<List<RecentProvide>>()), new()
            {
                title = LocaleControl.GetString(Kind),
                message = $"{string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(Got), offer.Name)}/{LocaleControl.GetString(Wear)}",
                isStore = true,
            }, tag: Tag),
            Refused = code => code == ResponseCode.ARTIST_PACK_OWNED ? TellOwned(offer.ArtistPackID) : null,
        }.Make();

    /// <summary>
    /// Serves both the page and the details button in the question of Buy. An offer without a pack,
    /// or a pack without a preview, gives a null voice.
    /// </summary>
    public static PopupAnswer ShowDetails(ArtistStoreDataControl.Data offer) =>
        ViewControl.OpenStoreDetailPopup(new()
        {
            imagePath = offer.DescriptionImagePath,
            name = offer.Name,
            message = offer.Description,
            voice = offer.Pack?.Preview,
        });

    /// <summary>
    /// Only shows the notice and waits for it. No code is handed to the flow, since nothing was
    /// ordered.
    /// </summary>
    private static IEnumerator Explain(int notice)
    {
        yield return ViewControl.Ask(notice);
    }

    private static PopupAnswer TellOwned(short pack)
    {
        // The server knows the pack as owned while this client didn't. Marking it before the
        // notice lets the page show the right buttons when it refreshes.
        ArtistPackDataControl.ChangePurchased(pack, true);
        return ViewControl.Ask(PopupCodes.ARTIST_PACK_OWNED);
    }

    /// <summary>
    /// Turns the callback of EquipArtistPack into a flow. When the pack doesn't exist, false
    /// arrives only after the notice about it; otherwise the callback runs before the toast, so
    /// whoever waits isn't held up by it.
    /// </summary>
    private static Flow<bool> Equip(short pack, bool isEquip) =>
        Flow.Of<bool>(done => LoadingIndicator.While(ArtistPackDataControl.EquipArtistPack(pack, isEquip, skipToast: false, done)));
}
