using System.Collections;

namespace Lumora;

/// <summary>Leads through the shop for backgrounds of the lobby.</summary>
public static class MyLobbyAssist
{
    private const int Bought = 181413019, Background = 40501001;

    /// <param name="callback">Runs when the shop closes.</param>
    public static void OnBgStore(Action? callback) => ViewControl.OpenPopup("Custom/Popup_MyLobby_Store", new(), (_, _) => callback?.Invoke());

    /// <summary>The same for links; outside the lobby there is nothing to furnish.</summary>
    public static void EventBannerOpenBgStore(Action? callBack)
    {
        if (SceneControl.SceneId == SceneControl.SCENE_TYPE.Lobby)
            OnBgStore(callBack);
        else
            callBack?.Invoke();
    }

    /// <summary>Shows one background as the lobby would, with what can be done with it.</summary>
    public static void OpenMyLobbyStoreDetailPopup(LobbyBgStoreDataControl.Data offer, Action? callback)
        => ViewControl.OpenPopup("Custom/Popup_MyLobby_StoreDetailInfo", new MyLobbyStoreDetailPopup.Params { offer = offer }, (_, _) => callback?.Invoke());

    /// <summary>Sells a background and shows it.</summary>
    /// <returns>Answers whether the offer is gone, so that there is nothing more to see of it.</returns>
    public static Flow<bool> Buy(LobbyBgStoreDataControl.Data offer) => Flow.Run<bool>(flow => Buy(flow, offer));

    private static IEnumerator Buy(Flow<bool> flow, LobbyBgStoreDataControl.Data offer)
    {
        if (offer.IsNonPurchasable)
        {
            yield return ViewControl.Ask(PopupCodes.BACKGROUND_NOT_FOR_SALE);
            yield break;
        }
        Flow<int> purchase = new Purchase
        {
            Question = new()
            {
                type = StoreBuyPopup.TYPE.MyLobby,
                productPath = offer.Background?.BgImageSmall,
                name = offer.Background?.BgName ?? "",
                detail = LocaleControl.GetString(Background),
                prices = offer.Price > 0 ? [new(offer.PaymentCategory, offer.Price)] : [],
            },
            Call = () => Store.buyLobbyBgItem(null, offer.Code),
            Bought = _ => MyLobbyControl.AddMyLobbBgList(offer.LobbyBgID),
            Show = _ => ViewControl.Ask("Custom/Popup_Reward", new RewardPopup.Params
            {
                type = RewardPopup.TYPE.MyLobby,
                value = 1,
                icon = LocaleControl.GetString(Bought),
                title = offer.Background?.BgName,
                itemPath = offer.Background?.BgImageSmall,
            }),
            Refused = static code => code is ResponseCode.BG_NOT_FOR_SALE or ResponseCode.BG_OWNED ? ViewControl.Ask(PopupCodes.BACKGROUND_NOT_BOUGHT) : null,
        }.Make();
        yield return purchase;
        flow.End(purchase.Answer == ResponseCode.NOT_AVAILABLE_PRODUCT);
    }
}
