using System.Collections;

namespace Lumora;

/// <summary>Offers what there is for nothing now and then, and gives it.</summary>
public static class ADAssist
{
    private const string Tag = "adminReward";

    /// <summary>The words above what comes.</summary>
    private static ProvideControl.Param Words => new()
    {
        icon = LocaleControl.GetString(21700222),
        title = LocaleControl.GetString(21700220),
        message = LocaleControl.GetString(LocaleCodes.REWARD_OBTAINED_MESSAGE),
        btnOkText = LocaleControl.GetString(21700221),
    };

    /// <param name="type">What it is.</param>
    /// <param name="popupCode">The texts that offer it.</param>
    /// <param name="callback">Told whether the player wants it.</param>
    public static Flow<bool> Open(ADType type, int popupCode, Action<bool>? callback = null)
        => Flow.Of(done =>
        {
            if (ADControl.IsEnabled(type))
                ViewControl.OpenLocalePopup(popupCode, MessageOf(type, popupCode), isOk => done(isOk && ADControl.IsEnabled(type)));
            else
                ViewControl.OpenLocalePopup(PopupCodes.NOT_AVAILABLE, _ => done(false));
        }, callback);

    /// <summary>Gives it to a player who wants it.</summary>
    /// <returns>Answers whether there was something.</returns>
    public static Flow<bool> GetAdReward(ADType type) => Flow.Run<bool>(flow => Steps(flow, type));

    /// <summary>Offers a song without a headphone, which then begins so.</summary>
    /// <param name="callback">Told whether it can begin.</param>
    public static Flow<bool> GetFreePlay(Action<bool>? callback = null) => Flow.Run(FreePlay, callback);

    /// <summary>Both for a gift of the shop.</summary>
    public static IEnumerator OfferInStore(ADType type)
    {
        Flow<bool> wants = Open(type, type == ADType.Lobby ? PopupCodes.FREE_GIFT : PopupCodes.FREE_CARD_PACK);
        yield return wants;
        if (wants.Answer)
            yield return GetAdReward(type);
    }

    /// <summary>The packs of the shop have words of their own.</summary>
    private static string MessageOf(ADType type, int popupCode) =>
        LocalePopupControl.Find(popupCode)?.GetMessage(type == ADType.PremiumCardPack ? 1 : 0) ?? "";

    private static IEnumerator FreePlay(Flow<bool> flow)
    {
        Flow<bool> wants = Open(ADType.GamePlay, PopupCodes.FREE_PLAY);
        yield return wants;
        if (!wants.Answer)
            yield break;
        Flow<bool> play = GetAdReward(ADType.GamePlay);
        yield return play;
        GameControl.SetADFreeGamePlay(play.Answer);
        flow.End(play.Answer);
    }

    private static IEnumerator Steps(Flow<bool> flow, ADType type)
    {
        List<RecentProvide>? given = null;
        yield return LoadingIndicator.While(Promotion.provideAdminReward(Take, (short)type));
        yield return LoadingIndicator.While(Flow.Of<int>(ADControl.GetAdminInfo));
        if (given is not null)
        {
            yield return RewardRoad.Show(ProvideControl.CreateList(given), Words, tag: Tag);
            flow.End(true);
        }
        else if (type == ADType.GamePlay)
        {
            yield return ViewControl.Ask(PopupCodes.NO_FREE_PLAY);
            SceneControl.OpenScene(SceneControl.SCENE_TYPE.Lobby);
        }
        else
            yield return ViewControl.Ask(PopupCodes.NO_GIFT);

        void Take(NetworkHandler handle, List<RecentProvide>? list) => given = list;
    }
}
