namespace Lumora.Server.Calls;

// Tickets that become cards.
public sealed partial class Store
{
    /// <param name="ticket">A row of <see cref="SelectCardData"/>.</param>
    /// <param name="choice">The card that was chosen; of other tickets the group.</param>
    public RecentProvide[] selectItem(long ticket, int choice)
    {
        SelectCardData row = call.World.Rows<SelectCardData>().FirstOrDefault(it => it.code32 == ticket && call.Time.IsWithin(it)) ?? throw new Refusal(ResponseCode.NOT_AVAILABLE_PRODUCT);
        int count = row.CountSetting is { } setting ? call.World.Value(setting) : 1;
        if (!call.Player.Things.AddTickets(row.Kind, row.Number, -count))
            throw new Refusal(ResponseCode.NOT_AVAILABLE_PRODUCT);
        CardPacks cards = new(call.World, call.Time);
        CardGrade grade = (CardGrade)row.grade;
        (PaymentCategory kind, Card[] given) = row.Kind switch
        {
            PaymentCategory.SELECT_CARD => (PaymentCategory.SELECT_CARD_SELECTED, IsToChoose(choice) ? [cards.Make(choice, grade)] : []),
            PaymentCategory.SELECT_ARTIST => (PaymentCategory.SELECT_ARTIST_CARD_SELECTED, [.. cards.DrawMembers(choice, grade).OrderBy(static _ => Guid.NewGuid()).Take(1)]),
            _ => (PaymentCategory.SELECT_GROUP_CARD_SELECTED, cards.DrawMembers(choice, grade)),
        };
        return given.Length > 0 ? [new Grants(call).GiveCards("selectItem", kind, given)] : throw new Refusal(ResponseCode.NOT_AVAILABLE_CARD);
    }

    private bool IsToChoose(int code) => call.World.Rows<CardData>().Any(it => it.code32 == code && it.isSelect && call.Time.IsWithin(it));
}
