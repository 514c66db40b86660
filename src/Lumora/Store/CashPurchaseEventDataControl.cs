namespace Lumora;

/// <summary>What purchases bring on top. Only their codes are read yet.</summary>
public abstract class CashPurchaseEventDataControl : Catalogue<short, CashPurchaseEventData, CashPurchaseEventDataControl.Data>
{
    public sealed class Data(CashPurchaseEventData model) : IEntry<CashPurchaseEventData, Data>
    {
        public static Data Of(CashPurchaseEventData row) => new(row);

        public short Code => model.code;
    }
}
