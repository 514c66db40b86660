namespace Lumora.Server;

/// <summary>What the mailbox of the player who calls brings.</summary>
public sealed partial class Letters(Call call)
{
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
