namespace Lumora;

/// <summary>What the shop sells for which currency.</summary>
public static partial class PaymentCategoryControl
{
    /// <summary>A card that has to be chosen, or was.</summary>
    public static bool IsCardSelect(PaymentCategory kind) => kind is PaymentCategory.SELECT_CARD or PaymentCategory.SELECT_CARD_SELECTED or PaymentCategory.LIMITED_CARD_SELECT or PaymentCategory.EVENT_SELECT_CARD;

    public static class PaymentCash
    {
        /// <summary>What things are paid with.</summary>
        public enum TYPE
        {
            Diamond,
            RhythmPoint,
            Headphone,
            VexaCoin,
            ArenaCoin,
            Mic,
            NONE,
        }

        /// <summary>The currency, whichever half of it is meant.</summary>
        public static TYPE GetPaymentCashType(PaymentCategory kind) => kind switch
        {
            PaymentCategory.DIAMOND or PaymentCategory.FREE_DIAMOND => TYPE.Diamond,
            PaymentCategory.RHYTHM_POINT or PaymentCategory.FREE_RHYTHM_POINT => TYPE.RhythmPoint,
            PaymentCategory.HEADPHONE or PaymentCategory.FREE_HEADPHONE => TYPE.Headphone,
            PaymentCategory.VEXACOIN or PaymentCategory.FREE_VEXACOIN => TYPE.VexaCoin,
            PaymentCategory.ARENACOIN or PaymentCategory.FREE_ARENACOIN => TYPE.ArenaCoin,
            PaymentCategory.MIC or PaymentCategory.FREE_MIC => TYPE.Mic,
            _ => TYPE.NONE,
        };
    }
}
