/*
 * Fills the question before an upgrade from one offer: level, gains, materials, chance and price.
 * Show writes each field anew and keeps nothing between calls, so it has to be called again when
 * the offer changes.
 */
using System.Globalization;
using CardItem = Lumora.InventoryControl.CardItem;

namespace Lumora;

/// <summary>What the player is told before an upgrade.</summary>
public sealed class IntensifyQuestionView : View
{
    public LevelRiseView level = null!;
    public Text theme = null!;
    public CardStatInfoView stat = null!;
    public Text materialCount = null!;
    public CardSmallView[] materials = [];
    public Text chance = null!, price = null!, fullPrice = null!;

    /// <summary>By <see cref="IntensifyOffer.CHANCE"/>.</summary>
    public Color[] chanceColors = [];

    /// <summary>An event makes it likelier.</summary>
    public SceneObject chanceUp = null!;

    public void Show(IntensifyOffer offer, CardItem card, CardItem best)
    {
        level.Show(offer, card, best);
        theme.Value = card.Card?.Theme?.Name ?? "";
        // The gains are measured against the best outcome, so they are upper limits; without
        // materials, Best is the card itself and both are 0.
        stat.Refresh(best, best.Score - card.Score, best.Energy - card.Energy);

        // A rise in grade uses up a single card, so the other places are hidden.
        int room = offer.IsGradeUp ? 1 : InventoryControl.MaxMaterial;
        materialCount.Value = $"{offer.Materials.Count} / {room}";
        for (int i = 0; i < materials.Length; i++)
        {
            materials[i].Object.SetActive(i < room);
            materials[i].Refresh(ViewControl.GetSmallCardViewData(offer.Materials.ElementAtOrDefault(i)));
        }

        chance.Value = offer.ChanceText;
        // Needs a colour for each CHANCE value, None included.
        chance.Color = chanceColors[(int)offer.Chance];
        // A rise in grade is certain anyway, so no event can make it likelier.
        chanceUp.SetActive(offer.Rates.ProbabilityRate != 1 && !offer.IsGradeUp);
        int before = offer.Prices.Sum();
        price.Value = ToText(offer.Price);
        fullPrice.Value = ToText(before);
        // The price without the event appears only where the event changes the sum.
        fullPrice.Object.SetActive(before != offer.Price);
    }

    private static string ToText(int points) => points.ToString("#,0", CultureInfo.InvariantCulture);
}
