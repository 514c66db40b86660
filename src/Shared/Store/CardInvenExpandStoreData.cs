namespace Lumora;

/// <summary>More room for cards.</summary>
public sealed class CardInvenExpandStoreData : IOrderedStoreGameMoneyAsset
{
    /// <summary>It is offered to those who have bought room so many times.</summary>
    public int currentExpandCount;
    public PaymentCategory paymentCategory;
    public string[] productSmallImage = [];
}
