namespace Lumora;

/// <summary>An offer of the player's own shop.</summary>
public sealed class MyStoreData : IAsset
{
    public int price;

    /// <summary>The currency as an item, and its picture, an extra resource.</summary>
    public long paymentType;
    public short icon;

    /// <summary>The picture of items and boxes, an extra resource.</summary>
    public short? productIcon;

    /// <summary>A text code; that of cards has places for group, set, artist and grade.</summary>
    public long descLocale;

    /// <summary>For each <see cref="Language"/>.</summary>
    public string[] productBgImage = [];

    /// <summary>What is sold, as a <see cref="PaymentCategory"/>.</summary>
    public int productType;

    /// <summary>1 for the best, 2 for an event.</summary>
    public short bestProduct;
    public MyStoreGoods goodsType;
    public int quantity;
    public short? grade;

    /// <summary>1 for limited, 2 for an event.</summary>
    public short? limited;
}
