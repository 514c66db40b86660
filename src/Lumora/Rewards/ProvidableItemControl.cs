namespace Lumora;

/// <summary>The numbers by which some tables name what they give.</summary>
public static class ProvidableItemControl
{
    public static class ProvidableCash
    {
        /// <summary>The currency of a number; none for other things.</summary>
        public static PaymentCategoryControl.PaymentCash.TYPE GetProvidableCashType(int providableCode)
            => PaymentCategoryControl.PaymentCash.GetPaymentCashType(GetChangePaymentType(providableCode));

        public static PaymentCategory GetChangePaymentType(int providableCode) => GoodsCodes.KindOfItem(providableCode);
    }
}
