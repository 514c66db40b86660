namespace Lumora;

/// <summary>Something that is paid with a currency of the game.</summary>
public abstract class IOrderedStoreGameMoneyAsset : IOrderedStoreAsset
{
    public int price;

    /// <summary>"1" for a sale.</summary>
    public string eventCode = "";
}
