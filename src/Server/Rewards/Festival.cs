namespace Lumora.Server;

/// <summary>The event in which songs bring items, and the items open boxes.</summary>
public sealed class Festival(Call call)
{
    private readonly EventManagementData? running = call.World.Current<EventManagementData>()
        .FirstOrDefault(static it => it.eventType == EventManagementType.COLLECT);

    private FestivalState.Visit Visit => call.Player.Festival.Running.At(ServerTime.DayOf(running?.timeStartAt ?? 0));

    private FestivalState.Boxes Boxes => Visit.Today.At(call.Time.Today);

    /// <exception cref="Refusal">It is over.</exception>
    public CollectEventInfo Look(long code)
    {
        Enter(code);
        return new() { ticketCount = Visit.Items, normalBoxLastOpenTime = Visit.General, premiumBoxLastOpenTime = Visit.Premium,
            premiumBoxOpenCount = Boxes.Premium };
    }

    /// <summary>Counts what a play has brought. One that has begun in time still does so when the items end.</summary>
    /// <param name="items">As the game tells; a song never has more than its difficulty allows.</param>
    /// <param name="difficult">Of the song.</param>
    /// <param name="startedAt">When the play began.</param>
    /// <returns>All that the player has; 0 when no such event runs.</returns>
    public int Collect(int items, Difficult difficult, long startedAt)
    {
        if (running is null)
            return 0;
        if (startedAt >= running.timeStartAt && startedAt < running.eventItemEndAt)
            Visit.Items += Math.Clamp(items, 0, call.World.Value(GameConfig.COLLECT_EVENT_EASY + (int)difficult));
        return Visit.Items;
    }

    /// <exception cref="Refusal">It is over, or cannot be opened so now.</exception>
    public PlayGotcha Open(long code, CollectEventBoxOpenType type)
    {
        CollectEventData festival = Enter(code);
        bool isPremium = type != CollectEventBoxOpenType.GeneralBox;
        if (isPremium && Boxes.Premium >= festival.openItemMaxcount)
            throw new Refusal(ResponseCode.NOT_AVAILABLE_PRODUCT);
        switch (type)
        {
            case CollectEventBoxOpenType.GeneralBox:
                Spend(festival.openItemValue1);
                break;
            case CollectEventBoxOpenType.PremiumBoxUseItem:
                Spend(festival.openItemValue2);
                break;
            case CollectEventBoxOpenType.PremiumBoxDiamond:
                call.Charge(PaymentCategory.DIAMOND, festival.openItemValue3);
                break;
            default:
                if (Boxes.Premium > 0 && call.Time.Now < Visit.Premium + (festival.openItemCooltime2 * ServerTime.Hour))
                    throw new Refusal(ResponseCode.NOT_AVAILABLE_PRODUCT);
                break;
        }
        if (isPremium)
            (Visit.Premium, Boxes.Premium) = (call.Time.Now, Boxes.Premium + 1);
        else
            Visit.General = call.Time.Now;
        return new() { receiveItem = [.. call.Grant("", Draw(isPremium))], ticketCount = Visit.Items };
    }

    private CollectEventData Enter(long code) =>
        running?.eventCode == code ? call.World.Find<CollectEventData>(code)! : throw new Refusal(ResponseCode.COLLECTIONEVENT_REWARD_TIMEEND);

    private void Spend(int items) => Visit.Items = Visit.Items >= items ? Visit.Items - items : throw new Refusal(ResponseCode.NOT_AVAILABLE_PRODUCT);

    private Goods Draw(bool fromPremium) =>
        call.Dice.Draw([.. call.World.Rows<FestivalTables.Gift>().Where(it => it.IsPremium == fromPremium)], static it => it.Chance).Goods;
}
