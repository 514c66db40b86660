namespace Lumora;

/// <summary>How many the player holds of an item that is used up.</summary>
public sealed class ConsumableItemCount(PaymentCategory paymentCategory, int code, long count)
{
    public PaymentCategory paymentCategory = paymentCategory;
    public int code = code;
    public long count = count;
}
