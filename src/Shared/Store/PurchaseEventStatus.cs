namespace Lumora;

/// <summary>How many purchases count for a <see cref="CashPurchaseEventData"/>.</summary>
public sealed class PurchaseEventStatus
{
    public short code, count;
}
