namespace Lumora;

/// <summary>Headphones and microphones for diamonds.</summary>
public sealed class HeadphoneStoreData : IOrderedStoreGameMoneyAsset
{
    /// <summary>Which of them.</summary>
    public PaymentCategory itemCategory;
}
