using System.Collections;
using Cash = Lumora.PaymentCategoryControl.PaymentCash;

namespace Lumora;

/// <summary>
/// The one way to buy something, whatever it is: the player confirms, the server is asked, the price leaves the game's copy,
/// and what came is shown. Who has too little is led to where there is more, and each refusal ends in its notice.
/// <code>
/// yield return shop.StepAside(new Purchase
/// {
///     Question = new() { type = StoreBuyPopup.TYPE.CardPack, name = pack.Name, prices = [new(PaymentCategory.DIAMOND, 35)] },
///     Call = () => Store.buyCardPack(null, pack.Code),
/// }.Make());
/// </code>
/// </summary>
public sealed class Purchase
{
    private const int NewThings = 60201001;

    /// <summary>Seconds that the server may take.</summary>
    private const float Patience = 60;

    /// <summary>What the player is asked, with its price; null when that has been done already.</summary>
    public StoreBuyPopup.Params? Question { get; init; }

    /// <summary>What it costs, where that isn't in the question.</summary>
    public StoreBuyPopup.Price[] Prices { get => field ?? Question?.prices ?? []; init; }

    /// <summary>Cards that come with it and need room.</summary>
    public int Cards { get; init; }

    /// <summary>Asked when the player has confirmed and can pay; false ends the purchase.</summary>
    public Func<Flow<bool>?>? Check { get; init; }

    public required Func<NetworkHandler> Call { get; init; }

    /// <summary>It is bought: what the server does not grant by the reward road becomes the player's here.</summary>
    public Action<NetworkHandler>? Bought { get; init; }

    /// <summary>Comes before what is in it is shown.</summary>
    public Func<IOperation>? Opening { get; init; }

    /// <summary>Shows what came, in place of the reward road over the answer's grants; null shows nothing.</summary>
    public Func<NetworkHandler, IOperation?>? Show { get; init; }

    /// <summary>Says why it was refused; null leaves a code to the common notices.</summary>
    public Func<int, IOperation?>? Refused { get; init; }

    /// <returns>Answers 1000 for something bought, 0 when the player thought better of it, and otherwise why it was refused.</returns>
    public Flow<int> Make() => Flow.Run<int>(Steps);

    private IEnumerator Steps(Flow<int> flow)
    {
        if (Question is not null)
        {
            PopupAnswer sure = ViewControl.OpenStoreBuyPopup(Question);
            yield return sure;
            if (!sure.IsOk)
                yield break;
        }
        int refusal = Obstacle;
        if (refusal == 0 && Check?.Invoke() is { } check)
        {
            yield return check;
            if (!check.Answer)
                yield break;
        }
        if (refusal == 0)
        {
            NetworkHandler call = Call().setTimer(Patience, -1);
            yield return LoadingIndicator.While(call);
            if (call.isSucceed)
            {
                SoundFx.Play(AssetControl.SOUND_PURCHASE);
                foreach (StoreBuyPopup.Price price in Prices)
                    Cash.DecreaseCash(price.Kind, price.Amount);
                Bought?.Invoke(call);
                yield return Opening?.Invoke();
                yield return Show is null ? Flow.Run<bool>(_ => ShowGiven(call)) : Show(call);
                flow.End(GameControl.Succeeded);
                yield break;
            }
            refusal = call.code;
        }
        yield return Refused?.Invoke(refusal) ?? Explain(refusal, isAsked: Question is not null);
        flow.End(refusal);
    }

    /// <summary>Why there is no need to ask the server; 0 for nothing.</summary>
    private int Obstacle => Array.Find(Prices, static it => !it.IsCovered) is { Amount: > 0 } missing ? ShortageOf(missing.Kind)
        : Cards > 0 && InventoryControl.CardMapCount + Cards > UserControl.CardInvenMaxCount ? ResponseCode.EXCEED_MAX_CARD_INVENTORY
        : 0;

    private static int ShortageOf(Cash.TYPE currency) => currency switch
    {
        Cash.TYPE.Diamond => ResponseCode.NOT_ENOUGH_DIAMOND,
        Cash.TYPE.RhythmPoint => ResponseCode.NOT_ENOUGH_RHYTHM_POINT,
        Cash.TYPE.VexaCoin => ResponseCode.NOT_ENOUGH_VEXACOIN,
        _ => ResponseCode.NOT_ENOUGH_ARENACOIN,
    };

    /// <summary>The common notices.</summary>
    /// <param name="refusal">Why something was not bought.</param>
    /// <param name="isAsked">The player has already seen that there is too little, and wants more.</param>
    public static IOperation Explain(int refusal, bool isAsked = false) => refusal switch
    {
        ResponseCode.NOT_ENOUGH_DIAMOND => StoreAssist.GetMore(Cash.TYPE.Diamond, isAsked ? null : ViewControl.OpenDiamondShortagePopup),
        ResponseCode.NOT_ENOUGH_RHYTHM_POINT => StoreAssist.GetMore(Cash.TYPE.RhythmPoint, isAsked ? null : ViewControl.OpenRhythmPointShortagePopup),
        ResponseCode.NOT_ENOUGH_VEXACOIN => StoreAssist.GetMore(Cash.TYPE.VexaCoin, isAsked ? null : ViewControl.OpenVexaCoinShortagePopup),
        ResponseCode.NOT_ENOUGH_ARENACOIN => StoreAssist.GetMore(Cash.TYPE.ArenaCoin, isAsked ? null : ViewControl.OpenArenaCoinShortagePopup),
        ResponseCode.EXCEED_MAX_CARD_INVENTORY when !CardInvenExpandStoreControl.HasMore => Flow.Of(ViewControl.OpenWidestInvenFullPopup),
        ResponseCode.EXCEED_MAX_CARD_INVENTORY => StoreAssist.Visit(StorePopup.TYPE.InvenExpand, ViewControl.OpenBuyFailedByInvenFullPopup),
        ResponseCode.EXCEED_MAX_ROOM => Flow.Of(ViewControl.OpenBuyFailedByMaxCardInvenExpandPopup),
        ResponseCode.EXCEED_MAX_TICKET => Flow.Of(ViewControl.OpenSelectCardFullPopup),
        ResponseCode.EXCEED_MAX_MIC => Flow.Of(ViewControl.OpenLimitMicPopup),
        ResponseCode.NOT_AVAILABLE_PRODUCT => Flow.Of(ViewControl.OpenItemUpdatePopup),
        _ => Flow.Of(ViewControl.OpenBuyFailedByExceptPopup),
    };

    private IEnumerator ShowGiven(NetworkHandler call)
    {
        List<ConsumableItemCount> toUse = [];
        ProvideControl.Param words = new(NewThings) { isStore = true, ticketsToUse = toUse };
        Flow<bool> road = RewardRoad.Show(ProvideControl.CreateList(call.Result<List<RecentProvide>>()), words);
        yield return road;
        foreach (ConsumableItemCount ticket in toUse)
            yield return SelectCardTicketAssist.Open(ticket.paymentCategory, ticket.code);
        // Whoever went on to use it knows, and may be elsewhere by now.
        if (!road.Answer)
            yield return Flow.Of(ViewControl.OpenBuySucceedPopup);
    }
}
