namespace Lumora;

/// <summary>A pack of cards.</summary>
public sealed class CardStoreData : IOrderedStoreGameMoneyAsset
{
    /// <summary>Of a yearly pack.</summary>
    public short cardPackCode;

    /// <summary>What kind of pack it is, and how it is paid.</summary>
    public PaymentCategory paymentCategory;
    public int paymentType;

    /// <summary>The pack's picture, an extra resource.</summary>
    public short iconImage;
    public int description;
}
