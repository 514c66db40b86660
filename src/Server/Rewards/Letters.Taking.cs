namespace Lumora.Server;

// How the player takes what came with a letter.
public sealed partial class Letters
{
    public const string TakenTag = "takeAttachment";

    /// <summary>Gives what came with a message, which goes with that. One that offers a card stays until it is chosen.</summary>
    public RecentProvide[] Take(Message message)
    {
        if (message is not { provideItem: { } item, quantity: not null })
            throw new Refusal(ResponseCode.NOT_AVAILABLE_PRODUCT);
        if (IsChoice(message))
            return Offer(message, item);
        Goods goods = GoodsOf(message);
        new Grants(call).CheckRoom(goods);
        Mail.Remove(message);
        return call.Grant(TakenTag, goods);
    }

    /// <summary>Gives as much as the player can hold, beginning with what runs out first. Cards to choose are taken one by one.</summary>
    /// <exception cref="Refusal">There is room for none of it.</exception>
    public RecentProvide[] TakeAll()
    {
        Message[] all = [.. Current.Where(static it => it is { provideItem: not null, quantity: not null } && !IsChoice(it))
            .OrderBy(static it => it.isLimited ? it.expiredAt : long.MaxValue)];
        List<RecentProvide> given = [];
        List<int> refused = [];
        foreach (Message message in all)
            if (new Grants(call).FindFull(GoodsOf(message)) is { } full)
                refused.Add(full);
            else
                given.AddRange(Take(message));
        if (refused.Count > 0 && refused.Count == all.Length)
            throw new Refusal(refused[0]);
        if (refused.Contains(ResponseCode.EXCEED_MAX_CARD_INVENTORY))
            call.Push("exceedMaxCardInventory");
        return [.. given];
    }

    /// <summary>Gives the card that was chosen out of a message.</summary>
    public RecentProvide Choose(Message message, int card)
    {
        if (!IsChoice(message))
            throw new Refusal(ResponseCode.NOT_AVAILABLE_PRODUCT);
        RecentProvide given = GiveChosen(message.provideItem!.Value, card, GradeOf(message), Mail.Offers.GetValueOrDefault(message.objectID));
        Mail.Remove(message);
        return given;
    }

    /// <param name="kind">What offers a card.</param>
    /// <param name="card">The one that was chosen.</param>
    /// <param name="grade">As the player gets it.</param>
    /// <param name="offer">The cards to choose from; null for those that tickets can choose.</param>
    public RecentProvide GiveChosen(PaymentCategory kind, int card, CardGrade grade, EventCardSelectContext? offer)
    {
        if (!IsOffered(call.World.Find<CardData>(card), grade, offer))
            throw new Refusal(ResponseCode.NOT_AVAILABLE_CARD);
        PaymentCategory chosen = kind == PaymentCategory.LIMITED_CARD_SELECT ? PaymentCategory.LIMITED_CARD_SELECT_USE : PaymentCategory.SELECT_CARD_SELECTED;
        return new Grants(call).GiveCards(TakenTag, chosen, [new CardPacks(call).Make(card, grade, offer is null ? TicketFor(grade).level : (short)1)]);
    }

    public static bool IsChoice(Message message) =>
        message.provideItem is PaymentCategory.SELECT_CARD or PaymentCategory.LIMITED_CARD_SELECT or PaymentCategory.EVENT_SELECT_CARD;

    private Goods GoodsOf(Message message) => new(message.provideItem!.Value, message.quantity!.Value,
        message.provideItem is PaymentCategory.SELECT_ARTIST or PaymentCategory.SELECT_GROUP ? TicketOf(message)
            : Mail.Codes.GetValueOrDefault(message.objectID));

    /// <summary>Tells the game what there is to choose from.</summary>
    private RecentProvide[] Offer(Message message, PaymentCategory item)
    {
        EventCardSelectContext offer = Mail.Offers.GetValueOrDefault(message.objectID) ?? new();
        switch (item)
        {
            case PaymentCategory.LIMITED_CARD_SELECT:
                PointRewardSelectContext choice = new() { grade = offer.grade, themeList = offer.themeList, isLimited = message.isLimited };
                call.Push("limitedSelectCard", choice);
                return [new() { tag = TakenTag, item = item, quantity = 1, context = [choice] }];
            case PaymentCategory.EVENT_SELECT_CARD:
                call.Push("eventSelectCard", offer);
                return [new() { tag = TakenTag, item = item, quantity = 1, providableItemCode = offer.itemCode }];
            default:
                call.Push("selectCardAvailable", new { itemCode = (int)item, code = TicketOf(message) });
                return [];
        }
    }

    private bool IsOffered(CardData? card, CardGrade grade, EventCardSelectContext? offer)
    {
        if (card is not { material: 0 } || !call.Time.IsWithin(card) || card.openingTime > call.Time.Now)
            return false;
        if (offer is null)
            return card.isSelect && TicketFor(grade).Offers(card.@group);
        ThemeData set = call.World.Find<ThemeData>(card.theme)!;
        return (set.limitedType != 1 || offer.groupLimited) && offer.Allows(card.@group, card.theme, card.artist, card.code32);
    }

    private SelectCardData TicketFor(CardGrade grade) =>
        call.World.Rows<SelectCardData>().First(it => it.Kind == PaymentCategory.SELECT_CARD && it.grade == (short)grade);

    private CardGrade GradeOf(Message message) =>
        Mail.Offers.TryGetValue(message.objectID, out EventCardSelectContext? offer) ? (CardGrade)offer.grade
            : Enum.TryParse(message.provideItemSub, out CardGrade grade) ? grade
            // Letters of an earlier version name the ticket alone.
            : CardGrade.R - Mail.Codes.GetValueOrDefault(message.objectID);

    /// <summary>Tickets are numbered from the highest grade down.</summary>
    private int TicketOf(Message message) => CardGrade.R - GradeOf(message);
}
