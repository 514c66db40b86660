namespace Lumora.Server;

/// <summary>What the mailbox of the player who calls brings, and how it is taken.</summary>
public sealed class Letters(Call call)
{
    public const string TakenTag = "takeAttachment";
    private const int KeptOver = 30;

    /// <summary>Goes with each reward.</summary>
    private const int Reward = 70203003;

    private MailState Mail => call.Player.Mail;

    /// <summary>Those that can still be taken, and what the day brings. The others are thrown away.</summary>
    public IEnumerable<Message> Current
    {
        get
        {
            SendDaily();
            SendMemberships();
            // The clock can be wrong: the last ones that have run out are only hidden.
            List<Message> over = Mail.Messages.FindAll(it => it.isLimited && it.expiredAt <= call.Time.Now);
            foreach (Message old in over.SkipLast(KeptOver))
                Mail.Remove(old);
            foreach (Message letter in Mail.Messages)
                EarlierLetters.Renew(letter, call.World);
            return Mail.Messages.Except(over);
        }
    }

    public void SendFirst()
    {
        // The newest stands first in the mailbox.
        foreach (MailTables.Letter letter in Of(MailTables.First).Reverse())
            Send(letter);
        Period.Turn(Mail.Days, call.Time.Today, out _);
    }

    /// <summary>What a link brings that has opened the game; once, and nothing for most links.</summary>
    /// <param name="host">The first word of the link.</param>
    public void SendFor(string host)
    {
        string link = MailTables.Link + host;
        MailTables.Letter[] letters = Of(link);
        if (letters.Length == 0 || !Mail.Links.Add(link))
            return;
        foreach (MailTables.Letter letter in letters)
            Send(letter);
    }

    /// <summary>What whoever signs in with the account service gets for it.</summary>
    public void SendForLink()
    {
        foreach (MailTables.Letter letter in Of(MailTables.Account))
            Send(letter);
    }

    /// <summary>An invented player has got a present, and writes back.</summary>
    public void SendThanks(Inhabitant from)
    {
        foreach (MailTables.Letter letter in Of(MailTables.Thanks))
            Send(letter, from);
    }

    /// <summary>Sends what a month or a season has brought.</summary>
    /// <param name="subject">A text code.</param>
    /// <param name="reward">Each comes with a message of its own, and so does each card to choose.</param>
    public void SendReward(int subject, params IEnumerable<Goods> reward)
    {
        foreach (Goods it in reward.SelectMany(static it =>
            it.Kind == PaymentCategory.SELECT_CARD ? Enumerable.Repeat(it with { Quantity = 1 }, it.Quantity) : [it]))
            Mail.Add(new()
            {
                type = MessageType.GIFT,
                subject = $"{Message.CODE}{subject}",
                description = $"{Message.CODE}{Reward}",
                provideItem = it.Kind,
                quantity = it.Quantity,
                provideItemSub = it.Kind is PaymentCategory.SELECT_CARD or PaymentCategory.SELECT_ARTIST or PaymentCategory.SELECT_GROUP
                    ? $"{CardGrade.R - it.Code}" : null,
            }, code: it.Code);
    }

    /// <summary>Each membership brings its diamonds on every day of play, as often as it has days.</summary>
    public void SendMemberships()
    {
        List<MembershipReward> running = call.Player.Things.Memberships;
        foreach (MembershipReward membership in running.Where(it => ServerTime.DayOf(call.Time.Past(it.lastUpdate)) < call.Time.Today).ToArray())
        {
            int day = int.Parse(membership.code, CultureInfo.InvariantCulture) + 1;
            if (day > int.Parse(membership.totalCount, CultureInfo.InvariantCulture))
            {
                running.Remove(membership);
                continue;
            }
            (membership.code, membership.lastUpdate) = ($"{day}", call.Time.Now);
            foreach (MailTables.Letter letter in Of(MailTables.Membership))
                Send(letter);
        }
    }

    public Message Find(long number) => Current.FirstOrDefault(it => it.objectID == number) ?? throw new Refusal(ResponseCode.NOT_AVAILABLE_PRODUCT);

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

    /// <summary>Sends a card to choose, with a message that says what it is.</summary>
    /// <param name="item">A limited choice, or that of an event.</param>
    /// <param name="code">Its row in the table of its kind.</param>
    public void SendChoice(PaymentCategory item, int code)
    {
        (int name, int text) = item == PaymentCategory.EVENT_SELECT_CARD
            ? Texts(call.World.Find<EventSelectCardData>(code)!)
            : Texts(call.World.Find<PointRewardData>(code)!);
        Send(new()
        {
            type = MessageType.CARD,
            subject = $"{Message.CODE}{name}",
            description = $"{Message.CODE}{text}",
            provideItem = item,
            quantity = 1,
            provideItemSub = $"{Message.CODE}{name}",
        }, code);
    }

    private static (int Name, int Text) Texts(EventSelectCardData offer) => (offer.name, offer.description ?? offer.name);

    private static (int Name, int Text) Texts(PointRewardData reward) => (reward.rewardName, reward.description);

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

    private MailTables.Letter[] Of(string when) => [.. call.World.Rows<MailTables.Letter>().Where(it => it.When == when)];

    private void SendDaily()
    {
        if (!Period.Turn(Mail.Days, call.Time.Today, out _))
            return;
        MailTables.Letter[] daily = Of(MailTables.Daily);
        if (daily.Length > 0)
            Send(daily[call.Time.Today.DayNumber % daily.Length]);
        if (Of(MailTables.Following).FirstOrDefault(it => !Mail.Followed.Contains(it.Number)) is { } following)
        {
            Mail.Followed.Add(following.Number);
            Send(following);
        }
    }

    private void Send(MailTables.Letter letter, Inhabitant? from = null)
    {
        Message message = Json.Read<Message>(Json.Write(letter.Message))!;
        message.sender = letter.IsFromPlayer ? (from ?? call.People.All[(int)(call.Player.Id % call.People.All.Count)]).User.nickname : null;
        message.isLimited = letter.Minutes > 0;
        message.expiredAt = call.Time.Now + (letter.Minutes * ServerTime.Minute);
        Send(message, letter.Code);
    }

    private void Send(Message message, int code) => Mail.Add(message, message.provideItem switch
    {
        PaymentCategory.EVENT_SELECT_CARD => call.World.Find<EventSelectCardData>(code)!.Offer,
        PaymentCategory.LIMITED_CARD_SELECT => call.World.Find<PointRewardData>(code)!.Offer,
        _ => null,
    }, code);
}
