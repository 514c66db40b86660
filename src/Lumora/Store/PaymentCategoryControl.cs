namespace Lumora;

/// <summary>What the shop sells for which currency.</summary>
public static partial class PaymentCategoryControl
{
    /// <summary>A card that has to be chosen.</summary>
    public static bool IsCardSelect(PaymentCategory kind) =>
        kind is PaymentCategory.SELECT_CARD or PaymentCategory.LIMITED_CARD_SELECT or PaymentCategory.EVENT_SELECT_CARD;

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

        /// <summary>How much the player has of a currency; null where nothing in the shop costs it.</summary>
        public static int? BalanceOf(TYPE kind) => kind switch
        {
            TYPE.Diamond => UserControl.Diamond,
            TYPE.RhythmPoint => UserControl.RhythmPoint,
            TYPE.VexaCoin => UserControl.VexaCoin,
            TYPE.ArenaCoin => UserControl.ArenaCoin,
            _ => null,
        };

        public static bool CashCountCheck(TYPE kind, int price) => BalanceOf(kind) is not { } balance || balance >= price;

        /// <summary>The server has taken a price.</summary>
        public static void DecreaseCash(TYPE kind, int price)
        {
            TrackingBusinessControl.SendUse(kind, price);
            switch (kind)
            {
                case TYPE.Diamond:
                    UserControl.DecreaseDiamond(price);
                    break;
                case TYPE.RhythmPoint:
                    UserControl.DecreaseRhythmPoint(price);
                    break;
                case TYPE.Headphone:
                    UserControl.UseHeadphone(price);
                    break;
                case TYPE.VexaCoin:
                    UserControl.DecreaseVexaCoin(price);
                    break;
                case TYPE.ArenaCoin:
                    UserControl.DecreaseArenaConin(price);
                    break;
                case TYPE.Mic:
                    UserControl.UseMic(price);
                    break;
            }
        }

        /// <summary>Why something cannot be paid; with two prices any of them may be missing.</summary>
        public static string GetPayShortageMsg(TYPE kind) => kind switch
        {
            TYPE.Diamond => LocaleControl.GetString(60403001),
            TYPE.RhythmPoint => LocaleControl.GetString(60403002),
            TYPE.VexaCoin => LocaleControl.GetString(21600002),
            TYPE.ArenaCoin => LocaleControl.GetString(43003014),
            TYPE.NONE => LocaleControl.GetString(40103611),
            _ => "",
        };
    }
}
