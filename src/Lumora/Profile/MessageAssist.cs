using System.Collections;

namespace Lumora;

/// <summary>The mailbox on the screen, and what happens when something is taken out of it.</summary>
public static class MessageAssist
{
    private const int TakenTexts = 70601001;

    /// <param name="callback">Gets the answer of the list when it closes; also when there was none to show.</param>
    public static void Open(Popup.OnResultCallback? callback)
    {
        Flow<int> load = new(code =>
        {
            MessageControl.IsOpenMessagePopup = true;
            if (code != GameControl.Succeeded)
            {
                callback?.Invoke(null, new());
                return;
            }
            MessageControl.MessageListSaveForClient();
            ViewControl.OpenPopup("Custom/Popup_Message_List", new(), (popup, result) =>
            {
                MessageControl.Announce();
                callback?.Invoke(popup, result);
            });
        });
        MessageControl.GetMessageList(isForce: true, LoadingIndicator.While(load).End);
    }

    /// <summary>Fetches the messages for a list that is open.</summary>
    public static Flow<int> Load()
    {
        Flow<int> load = new(static code =>
        {
            if (code == GameControl.Succeeded)
                MessageControl.MessageListSaveForClient();
        });
        MessageControl.GetMessageList(isForce: true, load.End);
        return load;
    }

    /// <summary>Takes what came with a message and shows it; a card that has to be chosen is chosen. The mailbox steps aside meanwhile.</summary>
    /// <returns>Answers whether it was taken.</returns>
    public static Flow<bool> Take(MessageControl.Data message) => Flow.Run<bool>(flow => Take(flow, message));

    /// <summary>The same for all messages at once, but for cards to choose.</summary>
    public static Flow<bool> TakeAll() => Flow.Run<bool>(static flow => Take(flow, PostBox.takeAttachmentAll));

    private static IEnumerator Take(Flow<bool> flow, MessageControl.Data message)
    {
        if (Obstacle(message) is { } notice)
        {
            yield return StepAside(notice);
            yield break;
        }
        Flow<bool> take = Flow.Run<bool>(it => Take(it, answer => PostBox.takeAttachment(answer, message.ObjectID, message.IsLimited)));
        yield return take;
        if (take.Answer && message.IsCardSelect)
        {
            Flow<bool> choice = Choose(message);
            yield return StepAside(choice);
            flow.End(choice.Answer);
        }
        flow.End(take.Answer);
    }

    private static IEnumerator Take(Flow<bool> flow, Func<Action<NetworkHandler, List<RecentProvide>?>, NetworkHandler> call)
    {
        // The answer says what there is to choose from.
        EventSelectCardControl.Context = null;
        List<RecentProvide>? given = null;
        NetworkHandler answer = call((_, list) => given = list);
        yield return LoadingIndicator.While(answer);
        if (given is not null)
        {
            List<ConsumableItemCount> toUse = [];
            yield return StepAside(RewardRoad.Show(ProvideControl.CreateMeaageList(given), new(TakenTexts) { ticketsToUse = toUse }));
            // Some cards were left where they are.
            if (Client.exceedMaxCardInventory)
                yield return StepAside(Refusal(ResponseCode.EXCEED_MAX_CARD_INVENTORY)!);
            foreach (ConsumableItemCount ticket in toUse)
                yield return StepAside(SelectCardTicketAssist.Open(ticket.paymentCategory, ticket.code));
            flow.End(true);
        }
        else if (Refusal(answer.code) is { } notice)
            yield return StepAside(notice);
    }

    /// <summary>Hides the list, and the message beside it, while something else goes on.</summary>
    private static IOperation StepAside(IOperation operation)
    {
        foreach (Popup popup in Popup.Opened.Where(static it => it is MessageListPopup or MessageContentsPopup && it.IsOpened).ToArray())
            popup.StepAside(operation);
        return operation;
    }

    private static IOperation StepAside(Action<Action> open) => StepAside(Flow.Of(open));

    /// <summary>Why it cannot be taken now; null when the server may be asked.</summary>
    private static Action<Action>? Obstacle(MessageControl.Data message) =>
        message.IsExpired ? Refusal(ResponseCode.NOT_AVAILABLE_PRODUCT)
        : message.IsCardItem && InventoryControl.CardMapCount + message.Gift?.Quantity > UserControl.CardInvenMaxCount
        ? Refusal(ResponseCode.EXCEED_MAX_CARD_INVENTORY)
        : message.IsMic && UserControl.Mic + message.Gift?.Quantity > UserControl.MaxMicCount ? Refusal(ResponseCode.EXCEED_MAX_MIC)
        : null;

    private static Action<Action>? Refusal(int code) => code switch
    {
        ResponseCode.EXCEED_MAX_CARD_INVENTORY => static done => ViewControl.OpenInventoryFullPopup(done),
        ResponseCode.EXCEED_MAX_TICKET => static done => ViewControl.OpenSelectCardFullPopup(done),
        ResponseCode.EXCEED_MAX_MIC => static done => ViewControl.OpenLimitMicPopup(done),
        // It has expired, or was taken elsewhere.
        ResponseCode.NOT_AVAILABLE_PRODUCT => static done => ViewControl.OpenPopup("System/Popup_Notice_1Btn", Expired(), (_, _) => done()),
        _ => null,
    };

    private static Flow<bool> Choose(MessageControl.Data message) => SelectCardAssist.Open(
        message.Item == PaymentCategory.SELECT_CARD ? SelectCardControl.OfferOf(Client.selectCardCode) : EventSelectCardControl.Offer,
        (answer, card) => PostBox.takeAttachmentSelectItem(answer, message.ObjectID, card, message.IsLimited));

    private static Popup.Params Expired() => new()
    {
        icon = LocaleControl.GetString(70301001),
        title = LocaleControl.GetString(70302001),
        message = LocaleControl.GetString(70303001),
        btnOkText = LocaleControl.GetString(70304001),
    };
}
