/*
 * Turns a reward, given as a kind, a quantity and a code, into a change of the player's state and
 * into the records the game displays. Give tries the purse first and otherwise chooses by kind:
 * things owned once go through GiveOnce, cards through GiveCards, and choices or cards without
 * room become letters. CheckRoom and FindFull change nothing, so a caller can ask them before it
 * gives up what it holds. Give does not refuse for lack of room; it mails the cards instead,
 * whereas GiveCards throws. All state lives in the player behind the call.
 */
namespace Lumora.Server;

/// <summary>
/// Gives things to the player who calls, and makes the records by which the game shows them and counts along. It credits
/// exactly what the records say.
/// </summary>
public sealed class Grants(Call call)
{
    /// <summary>
    /// The diamonds are paid once per duplicate, whatever quantity was asked for. The ticket limit
    /// is applied in FindFull, not in Give.
    /// </summary>
    private const int DiamondsForDuplicate = 30, MostTickets = 999;

    /// <summary>These rewards show only what has their own tag.</summary>
    private static readonly string[] TagsApart = [Stages.Reward, "burningTime", "combackBonus", "leagueBonus", "adminReward", "arenaReward",
        "attendanceConsecutiveReward"];

    private PlayerState Player => call.Player;

    public RecentProvide[] Give(string tag, Goods goods)
    {
        (PaymentCategory item, int quantity, int code) = goods;
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(quantity);
        // Kinds the purse accepts end here; the switch sees only what it turned down.
        if (call.Purse.Add(item, quantity))
            return [Record(tag, item, quantity)];
        switch (item)
        {
            case PaymentCategory.CARD_INVENTORY_EXPAND:
                // HasRoom reads this same number, so the new places count for the very next card.
                Player.Me.maxCardInvenCount += quantity;
                return [Record(tag, item, quantity)];
            case PaymentCategory.SELECT_CARD or PaymentCategory.SELECT_ARTIST or PaymentCategory.SELECT_GROUP or PaymentCategory.JUMPUP_TICKET:
                Player.Things.AddTickets(item, code, quantity);
                return [Record(tag, item, quantity, new ConsumableItemCount(item, code, quantity))];
            case PaymentCategory.TIER_POINT:
                new SeasonPasses(call).AddPoints(code, quantity);
                return [Record(tag, item, quantity, new TierPointContext { starPassID = code })];
            case PaymentCategory.MEMBERSHIP:
                // The code counts the days already paid and totalCount the days bought, both as
                // text. SendMemberships raises the first by one on each day of play and removes
                // the entry when it would pass the second: with a quantity of 30, the 31st turn
                // removes it.
                Player.Things.Memberships.Add(new() { code = "0", product = $"{code}", totalCount = $"{quantity}" });
                new Letters(call).SendMemberships();
                return [Record(tag, item, quantity)];
            case PaymentCategory.PROFILE or PaymentCategory.MYLOBBY_BG or PaymentCategory.LIVE_THEME_CARD or PaymentCategory.VIDEO or PaymentCategory.SOUND
                or PaymentCategory.ARTIST_PACK or PaymentCategory.ARTIST_PACK_PACKAGE:
                return [GiveOnce(tag, item, code)];
            case PaymentCategory.CARD_PACK_MATERIAL:
                // Room is checked for the whole quantity before anything is drawn, so it is all or
                // nothing. Equal cards share a record: draws of A, A, B, A, B give one of 3 and
                // one of 2.
                return HasRoom(quantity)
                    ? [.. new CardPacks(call).DrawMaterials(quantity, code).GroupBy(static it => it.cardID).Select(it => GiveCards(tag, item, [.. it]))]
                    : Keep(tag, item, quantity, code);
            case PaymentCategory.LIMITED_CARD_SELECT or PaymentCategory.EVENT_SELECT_CARD:
                return GiveChoice(tag, item, quantity, code);
            case PaymentCategory.RANDOM_BOX or PaymentCategory.NONE:
                throw new ArgumentOutOfRangeException(nameof(item), item, "What is in it is given instead");
            default:
                if (!HasRoom(quantity))
                    return Keep(tag, item, quantity, code);
                // Counted once per call, whatever the quantity, and only after the room check: a
                // pack that goes to the mailbox counts when it is taken from there.
                call.Did(Deed.PackOpened);
                return [GiveCards(tag, item, new CardPacks(call).Draw(item, quantity, code))];
        }
    }

    /// <summary>Gives these very cards.</summary>
    /// <exception cref="Refusal">There is no room for them.</exception>
    public RecentProvide GiveCards(string tag, PaymentCategory item, Card[] cards)
    {
        // Comes before numbering and storing, so a refusal leaves the inventory and LastID
        // untouched.
        if (!HasRoom(cards.Length))
            throw new Refusal(ResponseCode.EXCEED_MAX_CARD_INVENTORY);
        // Numbers go up by one and must be set before the record is made, since the game receives
        // these same card objects in it.
        foreach (Card card in cards)
            card.objectID = ++Player.Cards.LastID;
        Player.Cards.Owned.AddRange(cards);
        call.Did(Deed.CardGained, cards.Length);
        // The array itself becomes the context, one entry per card.
        return Record(tag, item, cards.Length, cards);
    }

    /// <summary>Whether the player has a thing that one has or has not. Some belong to everybody.</summary>
    public bool Has(PaymentCategory kind, int code) => Player.Things.Codes(kind).Contains(code) || kind switch
    {
        PaymentCategory.PROFILE => call.World.Find<ArtistData>(code) is not null || call.World.Find<ProfileData>(code) is { saleItem: 0, eventType: 0 },
        PaymentCategory.MYLOBBY_BG => call.World.List<int>(GameConfig.DEFAULT_BG_LIST).Contains(code),
        PaymentCategory.ARTIST_PACK => call.World.Rows<ArtistStoreData>().Any(it => it.artistPackID == code && it.paymentType == ArtistStoreData.Free),
        _ => false,
    };

    /// <summary>For those who would rather have it later than not at all.</summary>
    /// <exception cref="Refusal">The player cannot hold all of it.</exception>
    public void CheckRoom(params Goods[] goods)
    {
        // Letters.Take relies on this throwing before the letter is removed.
        if (FindFull(goods) is { } full)
            throw new Refusal(full);
    }

    /// <returns>A refusal's code for what the player cannot hold all of; null when there is room.</returns>
    public int? FindFull(params Goods[] goods)
    {
        if (!HasRoom(goods.Where(static it => IsCards(it.Kind)).Sum(static it => it.Quantity)))
            return ResponseCode.EXCEED_MAX_CARD_INVENTORY;
        int mics = goods.Where(static it => it.Kind is PaymentCategory.MIC or PaymentCategory.FREE_MIC).Sum(static it => it.Quantity);
        // The limit covers paid and free mics together. Goods without mics skip it, so a player
        // already above the limit can still take other things.
        if (mics > 0 && Player.Me.mic + Player.Me.freeMic + mics > call.World.Value(GameConfig.MAX_MIC_COUNT))
            return ResponseCode.EXCEED_MAX_MIC;
        // Tickets are counted per kind and code: with 990 held, 9 more pass and 10 are refused.
        return goods.Any(it => it.Kind is PaymentCategory.SELECT_ARTIST or PaymentCategory.SELECT_GROUP
            && Player.Things.Tickets.Find(held => held.paymentCategory == it.Kind && held.code == it.Code)?.count + it.Quantity > MostTickets)
            ? ResponseCode.EXCEED_MAX_TICKET : null;
    }

    /// <summary>
    /// Filling the last place is allowed: 98 owned of 100 leaves room for 2, not 3.
    /// </summary>
    public bool HasRoom(int cards) => Player.Cards.Owned.Count + cards <= Player.Me.maxCardInvenCount;

    /// <summary>
    /// Packs are recognised by the name of the enum member, so renaming one changes what counts as
    /// cards here.
    /// </summary>
    private static bool IsCards(PaymentCategory kind)
        => kind is PaymentCategory.LEVEL_CARD or PaymentCategory.LIMITED_THEME_CARD || kind.ToString().Contains("CARD_PACK", StringComparison.Ordinal);

    /// <summary>What the player has already becomes diamonds.</summary>
    private RecentProvide GiveOnce(string tag, PaymentCategory item, int code)
    {
        // What came in a package of several is worn like any other.
        PaymentCategory kind = item == PaymentCategory.ARTIST_PACK_PACKAGE ? PaymentCategory.ARTIST_PACK : item;
        // Has must be asked first, because things that belong to everybody may be missing from the
        // player's own list and would otherwise be added instead of paid out.
        if (!Has(kind, code) && Player.Things.Add(kind, code))
            return Record(tag, item, 1, item switch
            {
                PaymentCategory.PROFILE => new ProfileContext { objectID = code, owner = Player.Id, profileCode = code, createdAt = call.Time.Now },
                PaymentCategory.MYLOBBY_BG => new MyLobbyBgContext { bgCode = (short)code },
                PaymentCategory.LIVE_THEME_CARD => new LiveThemeCardContext { code = (short)code, objectID = code },
                PaymentCategory.VIDEO => new VideoContext { code = (short)code },
                PaymentCategory.SOUND => new SoundContext { code = (short)code },
                _ => new ArtistPackContext { owner = Player.Id, artistPackCode = (short)code, createdAt = call.Time.Now },
            });
        call.Purse.Add(PaymentCategory.FREE_DIAMOND, DiamondsForDuplicate);
        // A duplicate profile under "arenaReward" keeps that tag and pushes nothing; under
        // "takeAttachment" it pushes a notice and is recorded as "duplicateItemReward".
        bool isShownApart = TagsApart.Contains(tag);
        if (!isShownApart && item is PaymentCategory.PROFILE or PaymentCategory.MYLOBBY_BG)
            call.Push(item == PaymentCategory.PROFILE ? "duplidateProfile" : "duplidateBg", code);
        return Record(isShownApart ? tag : "duplicateItemReward", PaymentCategory.FREE_DIAMOND, DiamondsForDuplicate);
    }

    /// <summary>The cards are chosen out of the mailbox.</summary>
    private RecentProvide[] GiveChoice(string tag, PaymentCategory item, int quantity, int code)
    {
        // Each letter offers a single card, so a quantity of 3 sends three. The card itself
        // arrives through GiveCards once Letters.Choose is called.
        for (int i = 0; i < quantity; i++)
            new Letters(call).SendChoice(item, code);
        call.Push("sendCardPackInPostBox");
        return item == PaymentCategory.EVENT_SELECT_CARD ? [new() { tag = tag, item = item, quantity = quantity, providableItemCode = code }] : [];
    }

    /// <summary>Cards that find no place wait in the mailbox.</summary>
    private RecentProvide[] Keep(string tag, PaymentCategory item, int quantity, int code)
    {
        // The whole quantity is kept, never a part. The code is stored beside the message so that
        // Letters can rebuild the same goods when it is taken.
        Player.Mail.Add(new() { type = MessageType.CARD, subject = Message.INVENTORY_FULL, description = "Locale@2", provideItem = item, quantity = quantity },
            code: code);
        call.Push("sendCardPackInPostBox");
        call.Push("exceedMaxCardInventory");
        return [];
    }

    private static RecentProvide Record(string tag, PaymentCategory item, int quantity, params object[] context) =>
        new() { tag = tag, item = item, quantity = quantity, context = context.Length > 0 ? context : null };
}
