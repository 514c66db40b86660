using CardItem = Lumora.InventoryControl.CardItem;

namespace Lumora;

/// <summary>An upgrade as the player is told of it before: what it costs, how likely it is, and what the card may become.</summary>
/// <param name="card">The card that becomes better; null while none is chosen.</param>
/// <param name="materials">Those that are used up for it, in their order.</param>
/// <param name="rates">The event that runs.</param>
public sealed class IntensifyOffer(CardItem? card, IReadOnlyList<CardItem> materials, UpgradeEvent rates)
{
    /// <summary>How likely a success is, as the player reads it.</summary>
    public enum CHANCE
    {
        /// <summary>There is no material yet.</summary>
        None,
        VeryLow,
        Low,
        Fair,
        High,
        Certain,
    }

    private static readonly int[] ChanceTexts = [0, 50703001, 50703002, 50703003, 50703004, 50503005];

    public CardItem? Card => card;

    public IReadOnlyList<CardItem> Materials => materials;

    public UpgradeEvent Rates => rates;

    /// <summary>What each material costs without an event.</summary>
    public List<int> Prices { get; } =
        [.. materials.Select(it => it.IsMaterialCard
            ? CardIntensifyControl.MaterialIntensifyPrice
            : CardIntensifyControl.Find(card?.IntensifyCode ?? -1, it.IntensifyCode)?.Price ?? 0)];

    public int Price => Prices.Sum(rates.Price);

    public bool IsAffordable => Price <= UserControl.RhythmPoint;

    /// <summary>A card at its highest level rises by one like it, and to the next grade.</summary>
    public bool IsGradeUp => card is { IsMaxLevel: true, IsRCard: false };

    /// <summary>Of one material on average.</summary>
    public CHANCE Chance
    {
        get
        {
            if (materials.Count == 0)
                return CHANCE.None;
            double average = materials.Average(ChanceOf);
            return IsGradeUp || average >= 100 ? CHANCE.Certain
                : average <= InventoryControl.Intensify_Percent_1 ? CHANCE.VeryLow
                : average <= InventoryControl.Intensify_Percent_2 ? CHANCE.Low
                : average <= InventoryControl.Intensify_Percent_3 ? CHANCE.Fair
                : CHANCE.High;
        }
    }

    public string ChanceText => Chance == CHANCE.None ? "-" : LocaleControl.GetString(ChanceTexts[(int)Chance]);

    /// <summary>The most that may come of it: the card after a success with every material, as far as its grade goes.</summary>
    public CardItem? Best
    {
        get
        {
            CardItem? best = card;
            for (int i = 0; i < materials.Count && (i == 0 || best is { IsMaxLevel: false }); i++)
                best = best?.Next();
            if (best != card && best?.FindBalanceData() is { } range)
                (best.Score, best.Energy) = (range.maxScore, range.maxEnergy);
            return best;
        }
    }

    /// <summary>
    /// What to use up for a card: the least valuable ones of those that are worth it, as far as they can be paid, and charms, which cost nothing.
    /// </summary>
    /// <param name="card">The card that becomes better.</param>
    /// <param name="choice">All that could be used up.</param>
    /// <param name="room">How many at most.</param>
    /// <param name="rates">The event that runs.</param>
    /// <param name="areCharmsFirst">The player would rather use up charms.</param>
    public static List<CardItem> Recommend(CardItem card, IEnumerable<CardItem> choice, int room, UpgradeEvent rates, bool areCharmsFirst)
    {
        ILookup<bool, CardItem> kinds = choice.ToLookup(static it => it.IsMaterialCard);
        CardItem[] charms = [.. kinds[true].OrderByDescending(static it => it.Card!.IntensifyPercentage)];
        int points = UserControl.RhythmPoint;
        CardItem[] paid = [.. kinds[false].OrderBy(static it => it.IntensifyCode).ThenBy(static it => it.StatSummary)
            .Where(it => IsWorthIt(card, it, rates)).Take(room)
            .TakeWhile(it => (points -= new IntensifyOffer(card, [it], rates).Price) >= 0)];
        return [.. (areCharmsFirst ? charms.Concat(paid) : paid.Concat(charms)).Take(room)];
    }

    /// <summary>
    /// It helps, is no better than the card itself, and its artist keeps one that is as good. For the next grade two that are alike become one, whichever is
    /// better.
    /// </summary>
    public static bool IsWorthIt(CardItem card, CardItem material, UpgradeEvent rates)
    {
        IntensifyOffer offer = new(card, [material], rates);
        return offer.IsGradeUp || (material.IntensifyCode <= card.IntensifyCode && material.StatSummary <= card.StatSummary
            && offer.Chance != CHANCE.VeryLow && !IsNeeded(card, material));
    }

    /// <summary>It is better than the card in its own deck; where that has none, it is the best one that its artist could have there.</summary>
    private static bool IsNeeded(CardItem card, CardItem material)
    {
        if (!InventoryControl.IsBetterCard(material))
            return false;
        int artist = material.Card!.ArtistCode;
        return InventoryControl.GetEquippedCard(artist) is not null || (material is { Card.Artist: not null, IsUnAvailableCard: false }
            && card.Card?.ArtistCode != artist && !InventoryControl.CardMap.Values.Any(it => it.Card?.ArtistCode == artist && IsBetter(it, material)));
    }

    /// <summary>Of two that are equal one is, so that never both go.</summary>
    private static bool IsBetter(CardItem card, CardItem other) =>
        (card.StatSummary, card.ObjectID).CompareTo((other.StatSummary, other.ObjectID)) > 0;

    /// <summary>In percent. A charm that is more than certain makes no other material likelier.</summary>
    private double ChanceOf(CardItem material) => material.IsMaterialCard
        ? Math.Min(material.Card!.IntensifyPercentage ?? 0, 100d)
        : rates.Chance(CardIntensifyControl.Find(card?.IntensifyCode ?? -1, material.IntensifyCode)?.Rate ?? 0);
}
