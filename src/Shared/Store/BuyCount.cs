namespace Lumora;

/// <summary>How often the player has bought a product: one of the codes names it, the others are -1.</summary>
public sealed class BuyCount
{
    public short cardpackcode = -1, headphonecode = -1, diamondcode = -1, rythemcode = -1, specialcode = -1, recommendcode = -1;
    public long buyCount;
}
