namespace Lumora;

/// <summary>For a while a product of the diamond page goes by another name and looks different, and so many purchases of it count.</summary>
public sealed class CashPurchaseEventData : IAsset, ITiming
{
    /// <summary>The product.</summary>
    public short diamondStoreCode;
    public short buyCount;

    /// <summary>What takes the place of the product's pictures, for each language; empty to leave them.</summary>
    public string[] productImage = [], productBgImage = [];

    /// <summary>Text codes.</summary>
    public int productName, productDescription;
    public long? timeStartAt { get; set; }
    public long? timeEndAt { get; set; }
}
