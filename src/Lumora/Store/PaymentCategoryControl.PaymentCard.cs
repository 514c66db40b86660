/*
 * Sorts kinds of goods into nested groups, each built on a narrower one: limited packs are premium
 * packs, these and the year packs are opened like premium ones, all of those come as cards, and
 * the widest group adds tickets and cards still to be chosen. A kind added to a narrow group
 * therefore counts in the wider ones too. The checks keep no state.
 */
namespace Lumora;

public static partial class PaymentCategoryControl
{
    /// <summary>Which things are cards.</summary>
    public static class PaymentCard
    {
        /// <summary>
        /// The ranges compare the numbers behind the names, so a kind numbered between two ends
        /// belongs to the group even if it is not named here.
        /// </summary>
        public static bool IsCardPackPremium(PaymentCategory kind) => kind is PaymentCategory.CARD_PACK_PREMIUM
            or >= PaymentCategory.CARD_PACK_PREMIUM_5 and <= PaymentCategory.CARD_PACK_PREMIUM_30
            or PaymentCategory.AD_CARD_PACK_PREMIUM
            or >= PaymentCategory.LEVEL_CARD and <= PaymentCategory.LEVEL_CARD_PACK_30
            || IsCardPacklimitedPremium(kind);

        public static bool IsCardPacklimitedPremium(PaymentCategory kind)
            => kind is >= PaymentCategory.LIMITED_CARD_PACK_PREMIUM and <= PaymentCategory.LIMITED_CARD_PACK_PREMIUM_30;

        /// <summary>
        /// Two ranges, so that kinds numbered between those of 2018 and 2019 stay out.
        /// </summary>
        public static bool IsCardPackYear(PaymentCategory kind) => kind is >= PaymentCategory.CARD_PACK_YEAR_2015 and <= PaymentCategory.CARD_PACK_YEAR_2018
            or >= PaymentCategory.CARD_PACK_YEAR_2019 and <= PaymentCategory.CARD_PACK_YEAR_2030;

        /// <summary>A pack that is opened like a premium one.</summary>
        public static bool IsPaymentTypePremiumCardPack(PaymentCategory kind) =>
            kind == PaymentCategory.CARD_PACK_ARENA_SPECIAL || IsCardPackPremium(kind) || IsCardPackYear(kind);

        /// <summary>It comes as cards.</summary>
        public static bool IsPaymentTypeCardPack(PaymentCategory kind) => kind is PaymentCategory.CARD_PACK_NORMAL or PaymentCategory.AD_CARD_PACK_NORMAL
            or >= PaymentCategory.CARD_PACK_NORMAL_1 and <= PaymentCategory.CARD_PACK_NORMAL_3
            or PaymentCategory.CARD_PACK_SPECIAL or PaymentCategory.CARD_PACK_EVENT or PaymentCategory.CARD_PACK_MATERIAL
            or PaymentCategory.SELECT_CARD_SELECTED or PaymentCategory.SELECT_ARTIST_CARD_SELECTED or PaymentCategory.SELECT_GROUP_CARD_SELECTED
            or PaymentCategory.LIMITED_CARD_SELECT or PaymentCategory.LIMITED_CARD_SELECT_USE or PaymentCategory.LIMITED_THEME_CARD
            || IsPaymentTypePremiumCardPack(kind);

        /// <summary>It comes as cards, or becomes one when it is used.</summary>
        public static bool IsPaymentTypeCard(PaymentCategory kind)
            => kind is PaymentCategory.SELECT_CARD or PaymentCategory.JUMPUP_TICKET or PaymentCategory.EVENT_SELECT_CARD || IsPaymentTypeCardPack(kind);
    }
}
