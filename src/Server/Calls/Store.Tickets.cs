/*
 * Trades tickets for cards: a SELECT_CARD ticket gives the very card chosen, while other kinds
 * draw candidates from the chosen group.
 */
namespace Lumora.Server.Calls;

// Tickets that become cards.
public sealed partial class Store
{
    /// <param name="ticket">A row of <see cref="SelectCardData"/>.</param>
    /// <param name="choice">The card that was chosen; of other tickets the group.</param>
    public RecentProvide[] selectItem(long ticket, int choice)
    {
        SelectCardData row = call.World.OnSale<SelectCardData>(ticket);
        // A row without a setting costs one ticket.
        int count = row.CountSetting is { } setting ? call.World.Value(setting) : 1;
        if (!call.Player.Things.AddTickets(row.Kind, row.Number, -count))
            throw new Refusal(ResponseCode.NOT_AVAILABLE_PRODUCT);
        if (row.Kind == PaymentCategory.SELECT_CARD)
            return [new Letters(call).GiveChosen(row.Kind, choice, (CardGrade)row.grade, offer: null)];
        // A choice that the row does not offer yields an empty list, and so the same refusal as a
        // draw without cards.
        Card[] cards = row.Offers(choice) ? new CardPacks(call).DrawMembers(choice, (CardGrade)row.grade, row.level) : [];
        if (cards.Length == 0)
            throw new Refusal(ResponseCode.NOT_AVAILABLE_CARD);
        // A group ticket gives all drawn cards, others one picked by chance; the check above
        // ensures there is one to pick.
        return row.Kind == PaymentCategory.SELECT_GROUP
            ? [new Grants(call).GiveCards("selectItem", PaymentCategory.SELECT_GROUP_CARD_SELECTED, cards)]
            : [new Grants(call).GiveCards("selectItem", PaymentCategory.SELECT_ARTIST_CARD_SELECTED, [call.Dice.Pick(cards)])];
    }
}
