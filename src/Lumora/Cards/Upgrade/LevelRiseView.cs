using CardItem = Lumora.InventoryControl.CardItem;

namespace Lumora;

/// <summary>The level or grade of a card, as it is and as an upgrade may make it.</summary>
public sealed class LevelRiseView : View
{
    public Text levelNow = null!, levelNext = null!;

    /// <summary>Says that the level may become less than that.</summary>
    public SceneObject most = null!;

    public void Show(IntensifyOffer offer, CardItem card, CardItem best)
    {
        levelNow.Value = offer.IsGradeUp ? $"{card.Grade}" : $"Lv {card.Level}";
        levelNext.Value = offer.IsGradeUp ? $"{best.Grade}" : $"{best.Level}";
        most.SetActive(offer.Chance != IntensifyOffer.CHANCE.Certain);
    }
}
