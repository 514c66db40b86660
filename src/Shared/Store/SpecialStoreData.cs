namespace Lumora;

/// <summary>A special offer, which can have two prices.</summary>
public sealed class SpecialStoreData : IOrderedStoreAsset
{
    /// <summary>What is sold, and which one of its kind.</summary>
    public PaymentCategory paymentCategory;
    public int? itemDetailCode;

    /// <summary>A text code.</summary>
    public int? description;
    public PaymentCategory? payment1, payment2;
    public int? price1, price2;

    /// <summary>The currencies' pictures, extra resources.</summary>
    public short? paymentIcon1, paymentIcon2;
    public string[] productSmallImage = [];
    public bool inventory;

    /// <summary>The offer below which it stands; -1 for none.</summary>
    public short? parentsID;

    /// <summary>Purchases count for the day alone.</summary>
    public bool? onedaySell;
}
