/*
 * Turns a kind of payment into what a player reads and sees. NameOf asks TextOf for the number of
 * a locale text and fills the quantity into it, while IconOf picks a sprite by a switch of its
 * own. The two switches are separate, so a new kind needs an arm in both; without one it gets the
 * general text 399 and the "present" icon, or "cards-filled" if it counts as a card. Nothing is
 * kept between calls.
 */
using System.Globalization;

namespace Lumora;

/// <summary>How rewards are called and which sign they have, where they stand in a line.</summary>
public static class RewardLook
{
    /// <param name="goods">What it is, and how much of it.</param>
    /// <param name="sub">The grade of a ticket, or what else names it.</param>
    public static string NameOf(Goods goods, string? sub = null)
    {
        // The quantity is made a string here with invariant separators, so 1200 is "1,200"
        // whatever culture the format below uses.
        string text = LocaleControl.GetString(TextOf(goods.Kind)), count = goods.Quantity.ToString("N0", CultureInfo.InvariantCulture);
        // The text itself decides the order: with "{1}" in it, {0} is sub and {1} the count;
        // otherwise {0} is the count. "{0} x{1}" with "A" and 5 gives "A x5". A null sub leaves
        // its place empty.
        return text.Contains("{1}", StringComparison.Ordinal)
            ? string.Format(CultureInfo.CurrentCulture, text, sub, count) : string.Format(CultureInfo.CurrentCulture, text, count);
    }

    /// <summary>
    /// The switch binds tighter than the plus, so the folder is put before whichever name is
    /// chosen. The card test comes after the named kinds and catches only what they left.
    /// </summary>
    public static Sprite IconOf(PaymentCategory kind) => VectorArt.Get("icons/" + kind switch
    {
        PaymentCategory.DIAMOND or PaymentCategory.FREE_DIAMOND => "diamond",
        PaymentCategory.RHYTHM_POINT or PaymentCategory.FREE_RHYTHM_POINT => "rhythm-point",
        PaymentCategory.HEADPHONE or PaymentCategory.FREE_HEADPHONE => "headphone",
        PaymentCategory.VEXACOIN or PaymentCategory.FREE_VEXACOIN => "vexa-coin",
        PaymentCategory.MIC or PaymentCategory.FREE_MIC => "mic",
        PaymentCategory.ARENACOIN or PaymentCategory.FREE_ARENACOIN => "arena-coin",
        PaymentCategory.JUMPUP_TICKET => "ticket",
        PaymentCategory.SELECT_ARTIST or PaymentCategory.SELECT_GROUP => "ticket-star",
        PaymentCategory.THEME_CHANGER => "swap",
        PaymentCategory.PROFILE => "user",
        PaymentCategory.MYLOBBY_BG => "picture",
        PaymentCategory.SOUND => "sound",
        PaymentCategory.VIDEO => "movie",
        PaymentCategory.TIER_POINT => "tier-point",
        _ when PaymentCategoryControl.PaymentCard.IsPaymentTypeCard(kind) => "cards-filled",
        _ => "present",
    });

    /// <summary>
    /// Paid and free kinds share a text, and premium, limited and level packs share one by size: 5,
    /// 10 and 30 cards give 305, 306 and 307.
    /// </summary>
    private static int TextOf(PaymentCategory kind) => kind switch
    {
        PaymentCategory.DIAMOND or PaymentCategory.FREE_DIAMOND => 300,
        PaymentCategory.RHYTHM_POINT or PaymentCategory.FREE_RHYTHM_POINT => 301,
        PaymentCategory.HEADPHONE or PaymentCategory.FREE_HEADPHONE => 302,
        PaymentCategory.VEXACOIN or PaymentCategory.FREE_VEXACOIN => 303,
        PaymentCategory.CARD_PACK_PREMIUM_5 or PaymentCategory.LIMITED_CARD_PACK_PREMIUM_5 or PaymentCategory.LEVEL_CARD_PACK_5 => 305,
        PaymentCategory.CARD_PACK_PREMIUM_10 or PaymentCategory.LIMITED_CARD_PACK_PREMIUM_10 or PaymentCategory.LEVEL_CARD_PACK_10 => 306,
        PaymentCategory.CARD_PACK_PREMIUM_30 or PaymentCategory.LIMITED_CARD_PACK_PREMIUM_30 or PaymentCategory.LEVEL_CARD_PACK_30 => 307,
        PaymentCategory.CARD_PACK_NORMAL or PaymentCategory.CARD_PACK_NORMAL_1 or PaymentCategory.CARD_PACK_NORMAL_2 or PaymentCategory.CARD_PACK_NORMAL_3
            => 308,
        PaymentCategory.CARD_PACK_SPECIAL or PaymentCategory.LIMITED_THEME_CARD or PaymentCategory.LEVEL_CARD => 310,
        PaymentCategory.CARD_PACK_MATERIAL => 312,
        PaymentCategory.SELECT_CARD or PaymentCategory.SELECT_CARD_SELECTED => 313,
        PaymentCategory.SELECT_ARTIST or PaymentCategory.SELECT_ARTIST_CARD_SELECTED => 314,
        PaymentCategory.SELECT_GROUP or PaymentCategory.SELECT_GROUP_CARD_SELECTED => 315,
        PaymentCategory.THEME_CHANGER => 316,
        PaymentCategory.CARD_PACK_PREMIUM or PaymentCategory.LIMITED_CARD_PACK_PREMIUM => 317,
        PaymentCategory.MIC or PaymentCategory.FREE_MIC => 318,
        PaymentCategory.ARENACOIN or PaymentCategory.FREE_ARENACOIN => 319,
        PaymentCategory.LIVE_THEME_CARD => 320,
        PaymentCategory.MYLOBBY_BG => 321,
        PaymentCategory.SOUND => 322,
        PaymentCategory.VIDEO => 323,
        PaymentCategory.EVENT_SELECT_CARD => 324,
        PaymentCategory.ARTIST_PACK => 64000008,
        _ => 399,
    };
}
