namespace Lumora;

/// <summary>The range of a card's values at one grade and level; the code is that of <see cref="CardIntensifyData"/>.</summary>
public sealed class CardBalanceData : IAsset
{
    public short minEnergy, maxEnergy;
    public short minScore, maxScore;
    public short point;
}
