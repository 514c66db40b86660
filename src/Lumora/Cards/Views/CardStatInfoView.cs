namespace Lumora;

/// <summary>What a card is worth in a play.</summary>
public sealed class CardStatInfoView : View
{
    public CardStatGaugeView score = null!, energy = null!;

    /// <param name="cardItem">Null shows nothing.</param>
    /// <param name="deltaScore">How much of it is new.</param>
    /// <param name="deltaEnergy">The same for the energy.</param>
    public void Refresh(InventoryControl.CardItem? cardItem, int deltaScore = 0, int deltaEnergy = 0)
    {
        score.ApplyGauge(cardItem?.Score, deltaScore);
        energy.ApplyGauge(cardItem?.Energy, deltaEnergy);
    }
}
