using CardItem = Lumora.InventoryControl.CardItem;

namespace Lumora;

// Cards: how they come and go, the places for them, the book, and the tickets that become cards.
public static partial class TrackingBusinessControl
{
    private const string CardActions = "03_card", Information = "02_information";
    private static readonly int[] PlaceEnds = [50, 100, 200, 400, 600, 800, 1000, 1250, 1500];
    private static readonly int[] CountEnds = [40, 80, 120, 160, 200, 300, 400, 500, 600, 700];

    /// <summary>Those from which more places are bought, one hundred at a time.</summary>
    private static readonly int[] ExpandedEnds = [.. Enumerable.Range(3, 12).Select(static it => it * 100)];

    /// <param name="card">As it is now.</param>
    /// <param name="used">How many cards were used up for it.</param>
    /// <param name="successes">How many of them have helped.</param>
    public static void SendUpgrade(CardItem card, int used, int successes) =>
        TrackingControl.TrackEvent(CardActions, "IntensifyTry", IdOf(card), (StepOf(card), 1), ("used", used), ("success", successes));

    public static void SendCardSell(CardItem card)
    {
        TrackingControl.TrackEvent(Economy, "earnRP", "normal", ("quantity", card.SellPrice), ("FREE_cardSell", card.SellPrice));
        TrackingControl.TrackEvent(CardActions, "sellCard", IdOf(card), (StepOf(card), 1));
    }

    /// <summary>More places were bought.</summary>
    public static void SendInvenExpand() =>
        TrackingControl.TrackEvent(Economy, "expansionInventory", "normal", (RangeOf(UserControl.CardInvenMaxCount, ExpandedEnds), 1));

    /// <summary>By the pack that they came in, how many there are of each grade.</summary>
    private static void SendDrawn(ProvideControl.Data given)
    {
        CardItem[] cards = ProvideControl.CollectCards(given);
        if (cards.Length == 0)
            return;
        IEnumerable<(string, long)> grades = cards.GroupBy(static it => it.IsMaterialCard ? "material" : $"{it.Grade}")
            .Select(static it => (it.Key, it.LongCount()));
        TrackingControl.TrackEvent(Connecting, "CardPackOpen", $"{given.PaymentCat}", [("total_value", cards.Length), .. grades]);
    }

    private static void SendCollection()
    {
        SendHeld(Information, "propertyInventory", UserControl.CardInvenMaxCount, PlaceEnds);
        foreach (CardGrade grade in new[] { CardGrade.R, CardGrade.S })
            SendHeld(Information, $"have{grade}card", InventoryControl.CardMap.Values.Count(it => it.Grade == grade), CountEnds);
        foreach (CardBookControl.GroupItem group in CardBookControl.MyInfo?.Groups ?? [])
            if (group.Grade is >= CardGrade.C and <= CardGrade.R)
                TrackingControl.TrackEvent("06_cardbook", "currentRating" + group.Group.AnalyticsData, "",
                    (group.Grade == CardGrade.R ? $"R{group.Level}" : $"{group.Grade}", 1));
        for (int code = 0; code <= (int)CardGrade.R; code++)
        {
            string ticket = $"{3 * (code + 1):00}_property_{SelectCardControl.GradeOf(code)}".ToLowerInvariant();
            SendHeld("09_artist_ticket", ticket + "_artist_ticket", (int)UserControl.FindSelectCardCount(PaymentCategory.SELECT_ARTIST, code), CountEnds);
            SendHeld("10_group_ticket", ticket + "_group_ticket", (int)UserControl.FindSelectCardCount(PaymentCategory.SELECT_GROUP, code), CountEnds);
        }
    }

    private static void SendHeld(string category, string name, int count, int[] ends) =>
        TrackingControl.TrackEvent(category, name, "", (RangeOf(count, ends), 1));

    /// <summary>Group, artist and set.</summary>
    private static string IdOf(CardItem card) => card is { IsMaterialCard: false, Card: { } data }
        ? $"{data.Group?.AnalyticsData}_{data.Artist?.AnalyticsData}_{data.Theme?.AnalyticsData}"
        : "MaterialCard";

    /// <summary>"S.4"; levels of the highest grade are told in tiers.</summary>
    private static string StepOf(CardItem card) => $"{card.Grade}.{(card.IsRCard ? InventoryControl.LevelRCardTier(card.Level) : card.Level)}";
}
