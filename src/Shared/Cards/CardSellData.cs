namespace Lumora;

/// <summary>The rhythm points that a sold card brings; the code is a <see cref="CardGrade"/>.</summary>
public sealed class CardSellData : IAsset
{
    public int price;
}
