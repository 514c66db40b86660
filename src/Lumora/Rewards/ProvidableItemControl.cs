namespace Lumora;

/// <summary>The numbers by which some tables name what they give.</summary>
public static class ProvidableItemControl
{
    public static class ProvidableCash
    {
        /// <summary>The currency of a number; none for other things.</summary>
        public static PaymentCategoryControl.PaymentCash.TYPE GetProvidableCashType(int providableCode)
            => PaymentCategoryControl.PaymentCash.GetPaymentCashType(GetChangePaymentType(providableCode));

        public static PaymentCategory GetChangePaymentType(int providableCode) => providableCode switch
        {
            1 => PaymentCategory.DIAMOND,
            2 => PaymentCategory.FREE_DIAMOND,
            3 => PaymentCategory.RHYTHM_POINT,
            4 => PaymentCategory.FREE_RHYTHM_POINT,
            5 => PaymentCategory.HEADPHONE,
            6 => PaymentCategory.FREE_HEADPHONE,
            15 => PaymentCategory.MIC,
            16 => PaymentCategory.FREE_MIC,
            17 => PaymentCategory.ARENACOIN,
            18 => PaymentCategory.FREE_ARENACOIN,
            ProjectInfo.ProvidableItem_Cash_VexaCoin.VEXACOIN => PaymentCategory.VEXACOIN,
            ProjectInfo.ProvidableItem_Cash_VexaCoin.FREE_VEXACOIN => PaymentCategory.FREE_VEXACOIN,
            _ => PaymentCategory.NONE,
        };
    }
}
