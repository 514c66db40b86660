using System.Collections;
using CardItem = Lumora.InventoryControl.CardItem;

namespace Lumora;

/// <summary>Leads through the exchange of a card for its artist's card of another set, which the server draws.</summary>
public static class ThemeExchangeAssist
{
    private const int NoOtherSet = 1, NotEnough = 2, NotAvailable = 3, IsSpecial = 4, NoSetNow = 8;

    /// <param name="card">What the player gives.</param>
    /// <param name="callback">Gets what the player has at the end: the new card, or the same one.</param>
    public static Flow<CardItem> Open(CardItem card, Action<CardItem>? callback = null) => Flow.Run(flow => Steps(flow, card), callback, card);

    /// <summary>The artist is in another set too.</summary>
    public static bool IsValidTheme(CardItem card) => OthersOf(card).Any();

    /// <summary>One of these can come out of an exchange.</summary>
    public static bool IsExchangedTheme(CardItem card) => OthersOf(card).Any(static it => it.Theme is { ThemePercentage: > 0 });

    public static bool IsGroupMember(CardItem card) => !card.IsUnAvailableCard;

    /// <summary>Tells why there is nothing to exchange; a player without the item may go on to the shop.</summary>
    private static IEnumerator Explain(int popupCode)
    {
        PopupAnswer notice = ViewControl.Ask(popupCode);
        yield return notice;
        if (popupCode != NotEnough || !notice.IsOk)
            yield break;
        yield return Flow.Of(done => StoreAssist.Open(StorePopup.TYPE.Special, done, null, PaymentCategory.MAX, -1));
    }

    /// <summary>Tells what the server had against it.</summary>
    internal static IEnumerator Refuse(int code)
    {
        if (code is ResponseCode.NO_OTHER_SET or ResponseCode.NOT_ENOUGH_THEME_CHANGER)
            return Explain(code == ResponseCode.NO_OTHER_SET ? NoOtherSet : NotEnough);
        return ExplainUnknown();

        IEnumerator ExplainUnknown()
        {
            yield return Flow.Of(done => ViewControl.OpenUnknownPopup($"{code}", done));
        }
    }

    private static IEnumerator Steps(Flow<CardItem> flow, CardItem card)
    {
        int obstacle = UserControl.ThemeChanger <= 0 ? NotEnough
            : !IsValidTheme(card) ? NoOtherSet
            : !IsExchangedTheme(card) ? NoSetNow
            : !IsGroupMember(card) ? NotAvailable
            : 0;
        if (obstacle != 0)
        {
            yield return CoroutineTaskManager.AddTask(Explain(obstacle));
            yield break;
        }
        if (card.Card!.ThemeType is { Code: not 0 })
        {
            PopupAnswer sure = ViewControl.Ask(IsSpecial);
            yield return sure;
            if (!sure.IsOk)
                yield break;
        }

        ThemeExchangePopup.Params p = new() { card = card, exchange = done => InventoryControl.ThemeExchange(card, done) };
        PopupAnswer answer = ViewControl.Ask("Custom/Popup_Theme_Exchange", p);
        yield return answer;
        if (p.card != card)
        {
            yield return Flow.Of(done => ViewControl.OpenCardBookGradeupPopup(done, showGradeUp: true));
        }
        flow.End(p.card);
    }

    private static IEnumerable<CardControl.Data> OthersOf(CardItem card) =>
        CardControl.Map.Values.Where(it => !it.IsMaterial && it.ArtistCode == card.Card?.ArtistCode && it.ThemeCode != card.Card.ThemeCode);
}
