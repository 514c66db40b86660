using System.Collections;

namespace Lumora;

/// <summary>Lets the player take one card out of many: first its group, where there are several, then the card.</summary>
public static class SelectCardAssist
{
    /// <summary>Asks the server for the card that was chosen.</summary>
    public delegate NetworkHandler Take(Action<NetworkHandler, List<RecentProvide>?> answer, int card);

    /// <returns>Answers whether there is a new card.</returns>
    public static Flow<bool> Open(CardOffer? offer, Take take) => Flow.Run<bool>(flow => Steps(flow, offer, take));

    /// <summary>Lets the player choose among groups, and goes on with each.</summary>
    /// <param name="groups">Those that can be taken.</param>
    /// <param name="shown">Those that are shown.</param>
    /// <param name="take">Goes on with one.</param>
    /// <returns>A task that ends when the list has gone.</returns>
    internal static IEnumerator ChooseGroup(HashSet<int> groups, HashSet<int> shown, Func<int, Flow<bool>> take)
    {
        InventoryControl.UpdateDisplayGroupList(true);
        GroupList list = new()
        {
            Entries = ChangeGroupAssist.EntriesOf(shown),
            TellsSongs = true,
            IsListed = it => shown.Contains(it.GroupCode),
            CanTake = it => ChangeGroupAssist.HasAny(it!, groups),
            Current = static () => -1,
            Take = take,
        };
        return list.Show(new() { icon = LocaleControl.GetString(60405001), title = LocaleControl.GetString(60405002) });
    }

    private static IEnumerator Steps(Flow<bool> flow, CardOffer? offer, Take take)
    {
        if (offer is not { Cards.Length: > 0 })
        {
            yield return ViewControl.Ask(PopupCodes.NOT_AVAILABLE);
            yield break;
        }
        if (InventoryControl.CardMapCount >= UserControl.CardInvenMaxCount)
        {
            yield return Refuse(ResponseCode.EXCEED_MAX_CARD_INVENTORY, offer.IsTicket);
            yield break;
        }
        HashSet<int> groups = [.. offer.Cards.Select(static it => it.GroupCode)];
        if (groups.Count > 1)
            yield return CoroutineTaskManager.AddTask(ChooseGroup(groups, offer.IsTicket ? SelectCardControl.Groups : groups,
                code => Choose(offer with { Cards = Array.FindAll(offer.Cards, it => it.GroupCode == code) })));
        else
            yield return Choose(offer);

        Flow<bool> Choose(CardOffer shown) => Flow.Run<bool>(choice => ChooseCard(choice, shown, take), isTaken =>
        {
            if (isTaken)
                flow.End(true);
        });
    }

    private static IEnumerator ChooseCard(Flow<bool> choice, CardOffer offer, Take take)
    {
        SelectCardPopup.Params shown = new() { offer = offer };
        PopupAnswer answer = ViewControl.Ask("Custom/Popup_SelectCard_Artist", shown);
        yield return answer;
        if (!answer.IsOk || shown.chosen is not { } card)
            yield break;
        List<RecentProvide>? given = null;
        NetworkHandler call = take((_, list) => given = list, card.Code);
        yield return LoadingIndicator.While(call);
        if (given is not null)
        {
            yield return RewardRoad.Show(given);
            choice.End(true);
        }
        else
            yield return Refuse(call.code, offer.IsTicket);
    }

    /// <summary>Tells why the server gives no card.</summary>
    internal static IOperation Refuse(int code, bool isTicket) =>
        code != ResponseCode.EXCEED_MAX_CARD_INVENTORY ? ViewControl.Ask(PopupCodes.NOT_AVAILABLE)
        : isTicket ? Purchase.Explain(code)
        : Flow.Of(ViewControl.OpenInventoryFullPopup);
}
