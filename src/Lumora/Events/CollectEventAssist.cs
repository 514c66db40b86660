/*
 * Takes the player through the collecting event's boxes in chained coroutines. Steps fetches the
 * state through Renew, loads the pictures, shows the popup and turns its answer into the flow's.
 * From that popup OpenBox checks for room, asks with Question, has the server open the box and
 * plays Show. The event and the counts are held by CollectEventControl, whose WrapperData has to
 * be there before Explain or OpenBox runs; Steps checks that before the popup appears.
 */
using System.Collections;
using System.Globalization;

namespace Lumora;

/// <summary>The boxes of the collecting event on the screen, and what happens when one is opened.</summary>
public static class CollectEventAssist
{
    private const int Kind = 21700301, Title = 21700303, Confirm = 21700324;

    /// <param name="callback">Told whether the player goes back to where the boxes were opened from, or leaves that too.</param>
    public static Flow<bool> Open(Action<bool>? callback) => Flow.Run(Steps, callback, otherwise: true);

    /// <summary>Fetches what the player has, if that is of another event or day.</summary>
    public static Flow<int> Renew(Action<int>? callback = null) => Flow.Of(static done =>
    {
        // Without a running event IsOver is false too, so the caller then hears success at once
        // and no request is made.
        if (CollectEventControl.IsOver)
            CollectEventControl.GetCollectEventInfo(done);
        else
            done(GameControl.Succeeded);
    }, callback);

    /// <summary>Says what is in a box.</summary>
    public static void Explain(Popup boxes, bool isPremium) => boxes.StepAside(isPremium
        ? ViewControl.Ask(PopupCodes.COLLECT_PREMIUM_INFO, CollectEventControl.WrapperData!.PremiumBoxDescription)
        : ViewControl.Ask(PopupCodes.COLLECT_NORMAL_INFO, CollectEventControl.WrapperData!.GeneralBoxDescription));

    /// <summary>Opens a box, once the player has agreed to what it costs, and shows what was in it.</summary>
    public static IEnumerator OpenBox(Popup boxes, CollectEventBoxOpenType type)
    {
        // Held for the whole opening, so the price asked, the price paid and the code sent are of
        // one event even if a fetch replaces WrapperData meanwhile.
        CollectEventDataControl.Data running = CollectEventControl.WrapperData!;
        // Comes before any question or call, for free boxes as well, so that nothing is spent
        // while there is no room; 300 cards of 300 already count as full.
        if (InventoryControl.CardMapCount >= UserControl.CardInvenMaxCount)
        {
            yield return boxes.StepAside(ViewControl.Ask(PopupCodes.COLLECT_LACK_INVENTORY2));
            yield break;
        }
        if (type != CollectEventBoxOpenType.PremiumBoxFree)
        {
            (int words, object[] arguments) = Question(running, type);
            PopupAnswer answer = ViewControl.Ask(words, arguments);
            yield return boxes.StepAside(answer);
            if (answer.IsOk && words == PopupCodes.COLLECT_LACK_DIAMOND)
                yield return boxes.StepAside(StoreAssist.GetMore(PaymentCategoryControl.PaymentCash.TYPE.Diamond));
            // OK on a lack message agrees to no purchase. For diamonds it leads to the store
            // first, but ends here all the same, so the box has to be chosen again.
            if (!answer.IsOk || words is PopupCodes.COLLECT_LACK_DIAMOND or PopupCodes.COLLECT_LACK_TICKET)
                yield break;
        }
        // Only the diamond box names a price here; the items that are left come from the server's
        // ticketCount through Take. A refusal other than the day's end fetches the state anew.
        Flow<int> opening = new Purchase
        {
            Prices = type == CollectEventBoxOpenType.PremiumBoxDiamond ? [new(PaymentCategory.DIAMOND, running.PremiumBoxOpenDiamondValue)] : [],
            Call = () => Promotion.playGotcha(null, (int)running.Code, type),
            Bought = call => CollectEventControl.Take(type, call.Result<PlayGotcha>()!.ticketCount),
            Show = call => boxes.StepAside(Show(type, call.Result<PlayGotcha>()!.receiveItem)),
            // Whatever else it refuses, the game knew something wrong.
            Refused = code => code == ResponseCode.COLLECTIONEVENT_REWARD_TIMEEND
                ? boxes.StepAside(ViewControl.Ask(PopupCodes.NOT_CORRECT_DAY)) : Flow.Of<int>(CollectEventControl.GetCollectEventInfo),
        }.Make();
        yield return opening;
        if (opening.Answer == ResponseCode.COLLECTIONEVENT_REWARD_TIMEEND)
            boxes.OnOk();
    }

    private static IEnumerator Steps(Flow<bool> flow)
    {
        yield return LoadingIndicator.While(Renew());
        // A failed fetch leaves the old state, so WrapperData may be null or of an earlier event;
        // comparing the codes keeps the popup from showing that.
        if (CollectEventControl.GetOpenCollectEventData() is not { } running || running.Code != CollectEventControl.WrapperData?.Code)
        {
            yield return ViewControl.Ask(PopupCodes.NOT_AVAILABLE);
            yield break;
        }
        yield return LoadingIndicator.While(Flow.Of(done => AssetControl.PreloadTexture([running.EventBgImagePath, running.EventItemImagePath], done)));
        // Back counts as OK, as does the OnOk that OpenBox calls, so both end the flow with true.
        PopupAnswer answer = ViewControl.Ask("Custom/Popup_Collect_Event", new() { title = running.EventTitle, backBtnIsOk = true });
        yield return answer;
        // Take changes the counts without announcing them, so that is done once the popup is gone.
        EventManagementAssist.Announce();
        flow.End(answer.IsOk);
    }

    /// <summary>What the player is asked, or why there is nothing to ask.</summary>
    private static (int Words, object[] Arguments) Question(CollectEventDataControl.Data running, CollectEventBoxOpenType type)
    {
        string items = Number(CollectEventControl.TicketCount), diamonds = Number(UserControl.Diamond), name = running.ItemName;
        int price = type == CollectEventBoxOpenType.GeneralBox ? running.GeneralBoxOpenItemValue : running.PremiumBoxOpenItemValue;
        // For a diamond box this only picks the wording: at a price of 10 items and with enough
        // diamonds, 12 items give CONFIRM2 and 9 give CONFIRM3.
        bool hasItems = CollectEventControl.TicketCount >= price;
        if (type != CollectEventBoxOpenType.PremiumBoxDiamond)
            return !hasItems ? (PopupCodes.COLLECT_LACK_TICKET, [name, items])
                : (type == CollectEventBoxOpenType.GeneralBox ? PopupCodes.COLLECT_NORMAL_CONFIRM : PopupCodes.COLLECT_PREMIUM_CONFIRM1,
                    [name, Number(price), items, running.PremiumBoxOpenCooltime]);
        string cost = Number(running.PremiumBoxOpenDiamondValue);
        return UserControl.Diamond < running.PremiumBoxOpenDiamondValue ? (PopupCodes.COLLECT_LACK_DIAMOND, [diamonds])
            : hasItems ? (PopupCodes.COLLECT_PREMIUM_CONFIRM2, [name, cost, items, running.PremiumBoxOpenCooltime])
            : (PopupCodes.COLLECT_PREMIUM_CONFIRM3, [cost, diamonds, running.PremiumBoxOpenCooltime]);
    }

    /// <summary>
    /// 12345 becomes 12,345 in any language, and 0 stays 0.
    /// </summary>
    private static string Number(long count) => count.ToString("#,0", CultureInfo.InvariantCulture);

    private static IEnumerator Show(CollectEventBoxOpenType type, List<RecentProvide> given)
    {
        yield return ViewControl.Ask("Custom/Popup_CollectEvent_Open",
            new CollectEventOpenPopup.Params { isPremium = type != CollectEventBoxOpenType.GeneralBox, recycle = false });
        // Empty when handed over; what it holds after the rewards were shown is opened one after
        // another.
        List<ConsumableItemCount> toUse = [];
        yield return RewardRoad.Show(ProvideControl.CreateList(given), new()
        {
            icon = LocaleControl.GetString(Kind),
            title = LocaleControl.GetString(Title),
            message = LocaleControl.GetString(LocaleCodes.REWARD_OBTAINED_MESSAGE),
            btnOkText = LocaleControl.GetString(Confirm),
            ticketsToUse = toUse,
        });
        foreach (ConsumableItemCount ticket in toUse)
            yield return SelectCardTicketAssist.Open(ticket.paymentCategory, ticket.code);
    }
}
