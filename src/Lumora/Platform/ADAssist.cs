using System.Collections;

namespace Lumora;

/// <summary>Offers what there is for nothing now and then, and gives it.</summary>
public static class ADAssist
{
    private const string Tag = "adminReward";

    /// <param name="type">What it is.</param>
    /// <param name="popupCode">The texts that offer it.</param>
    /// <param name="callback">Told whether the player wants it.</param>
    /// <param name="popup">Hidden meanwhile.</param>
    public static Flow<bool> Open(ADType type, int popupCode, Action<bool>? callback = null, Popup? popup = null)
        => Flow.Of(done => ViewControl.OpenLocalePopup(ADControl.IsEnabled(type) ? popupCode : PopupCodes.NOT_AVAILABLE,
            isOk => done(isOk && ADControl.IsEnabled(type))), callback);

    /// <summary>Gives it to a player who wants it.</summary>
    /// <returns>Answers whether there was something.</returns>
    public static Flow<bool> GetAdReward(ADType type) => Flow.Run<bool>(flow => Steps(flow, type));

    /// <summary>Both for a gift of the shop, whose marks change with it.</summary>
    public static IEnumerator OfferInStore(ADType type)
    {
        Flow<bool> wants = Open(type, PopupCodes.FREE_GIFT);
        yield return wants;
        if (wants.Answer)
            yield return GetAdReward(type);
        BroadcastTunnel<string, object[]>.Notify("com.vexmoor.storefree.refresh", null);
    }

    private static IEnumerator Steps(Flow<bool> flow, ADType type)
    {
        List<RecentProvide>? given = null;
        yield return LoadingIndicator.While(Promotion.provideAdminReward((_, list) => given = list, (short)type));
        yield return LoadingIndicator.While(Flow.Of<int>(ADControl.GetAdminInfo));
        if (given is null)
        {
            yield return ViewControl.Ask(PopupCodes.NOT_AVAILABLE);
            yield break;
        }
        yield return RewardRoad.Show(given, tag: Tag);
        flow.End(true);
    }
}
