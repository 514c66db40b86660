namespace Lumora;

/// <summary>Something that is paid with money.</summary>
public abstract class IOrderedStoreRealMoneyAsset : IOrderedStoreAsset
{
    /// <summary>What the app store calls it.</summary>
    public string sku = "";

    /// <summary>The machines that it is for.</summary>
    public Channel? targetDevice;
    public double price;
    public double? analyticsPrice;
    public string currencyCode = "";
}
