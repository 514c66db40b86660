using System.Collections.Immutable;

namespace Lumora;

/// <summary>The numbers by which tables name kinds of goods: most tell nothing but a picture, some an item.</summary>
public static class GoodsCodes
{
    /// <summary>Kinds that look alike, and their extra resources. The first of each stands for the others, which are other sizes of the picture.</summary>
    private static readonly (PaymentCategory[] Kinds, short[] Pictures)[] Things =
    [
        ([PaymentCategory.FREE_DIAMOND, PaymentCategory.DIAMOND], [222, 201, 605, 701, 608]),
        ([PaymentCategory.FREE_RHYTHM_POINT, PaymentCategory.RHYTHM_POINT], [223, 202, 604, 700, 609]),
        ([PaymentCategory.FREE_HEADPHONE, PaymentCategory.HEADPHONE], [224, 606, 703]),
        ([PaymentCategory.FREE_VEXACOIN, PaymentCategory.VEXACOIN], [225, 221, 607, 702, 610]),
        ([PaymentCategory.FREE_ARENACOIN, PaymentCategory.ARENACOIN], [603, 602, 611]),
        ([PaymentCategory.FREE_MIC, PaymentCategory.MIC], [601, 600]),
        ([PaymentCategory.RANDOM_BOX], [215, 239, 1504]),
        ([PaymentCategory.THEME_CHANGER], [230]),
        ([PaymentCategory.NICKNAME_CHANGER], [231]),
        ([PaymentCategory.CARD_PACK_SPECIAL, PaymentCategory.CARD_PACK_EVENT, PaymentCategory.LIMITED_THEME_CARD], [232]),
        ([PaymentCategory.CARD_INVENTORY_EXPAND], [233]),
        ([PaymentCategory.CARD_PACK_MATERIAL], [234]),
        ([PaymentCategory.MYLOBBY_BG], [235]),
        ([PaymentCategory.TIER_POINT], [236]),
        ([PaymentCategory.MEMBERSHIP], [237]),
        ([PaymentCategory.ARTIST_PACK, PaymentCategory.ARTIST_PACK_PACKAGE], [238]),
        ([PaymentCategory.SELECT_CARD, PaymentCategory.SELECT_ARTIST, PaymentCategory.LIMITED_CARD_SELECT, PaymentCategory.EVENT_SELECT_CARD], [240]),
        ([PaymentCategory.SELECT_GROUP], [310]),
        ([PaymentCategory.JUMPUP_TICKET], [241]),
        ([PaymentCategory.PROFILE], [242]),
        ([PaymentCategory.SOUND], [243]),
        ([PaymentCategory.VIDEO], [244]),
        ([PaymentCategory.LIVE_THEME_CARD], [245]),
    ];

    /// <summary>Packs look by their sizes, and most have a kind for each.</summary>
    private static readonly (PaymentCategory[] Kinds, short[] Pictures)[] Packs =
    [
        ([PaymentCategory.CARD_PACK_NORMAL, PaymentCategory.CARD_PACK_NORMAL_1, PaymentCategory.CARD_PACK_NORMAL_2, PaymentCategory.CARD_PACK_NORMAL_3,
            PaymentCategory.AD_CARD_PACK_NORMAL], [1200, 800, 801, 802]),
        ([PaymentCategory.CARD_PACK_PREMIUM, PaymentCategory.CARD_PACK_PREMIUM_5, PaymentCategory.CARD_PACK_PREMIUM_10, PaymentCategory.CARD_PACK_PREMIUM_30,
            PaymentCategory.AD_CARD_PACK_PREMIUM,
            PaymentCategory.LEVEL_CARD, PaymentCategory.LEVEL_CARD_PACK_5, PaymentCategory.LEVEL_CARD_PACK_10, PaymentCategory.LEVEL_CARD_PACK_30],
                [1201, 803, 804, 805]),
        ([PaymentCategory.LIMITED_CARD_PACK_PREMIUM, PaymentCategory.LIMITED_CARD_PACK_PREMIUM_5, PaymentCategory.LIMITED_CARD_PACK_PREMIUM_10,
            PaymentCategory.LIMITED_CARD_PACK_PREMIUM_30], [754, 755, 756, 757]),
        ([PaymentCategory.CARD_PACK_ARENA_SPECIAL], [750, 751, 752, 753]),
    ];

    private static readonly (int Item, PaymentCategory Kind)[] Items =
    [
        (1, PaymentCategory.DIAMOND), (2, PaymentCategory.FREE_DIAMOND),
        (3, PaymentCategory.RHYTHM_POINT), (4, PaymentCategory.FREE_RHYTHM_POINT),
        (5, PaymentCategory.HEADPHONE), (6, PaymentCategory.FREE_HEADPHONE),
        (15, PaymentCategory.MIC), (16, PaymentCategory.FREE_MIC),
        (17, PaymentCategory.ARENACOIN), (18, PaymentCategory.FREE_ARENACOIN),
        (4832, PaymentCategory.VEXACOIN), (4833, PaymentCategory.FREE_VEXACOIN),
    ];

    public static ImmutableArray<int> PackSizes { get; } = [1, 5, 10, 30];

    /// <summary>What a picture stands for; none for one that pictures no goods.</summary>
    /// <param name="picture">An extra resource.</param>
    public static PaymentCategory KindOf(short picture)
    {
        foreach ((PaymentCategory[] kinds, short[] pictures) in Things)
            if (pictures.Contains(picture))
                return kinds[0];
        foreach ((PaymentCategory[] kinds, short[] pictures) in Packs)
            if (Array.IndexOf(pictures, picture) is >= 0 and var size)
                return kinds[Math.Min(size, kinds.Length - 1)];
        return PaymentCategory.NONE;
    }

    /// <summary>The extra resource that pictures so much of a kind; 0 for none. A pack of an odd size looks like the smallest.</summary>
    public static short PictureOf(PaymentCategory kind, int quantity)
    {
        foreach ((PaymentCategory[] kinds, short[] pictures) in Things)
            if (kinds.Contains(kind))
                return pictures[0];
        foreach ((PaymentCategory[] kinds, short[] pictures) in Packs)
            if (kinds.Contains(kind))
                return pictures[Math.Max(PackSizes.IndexOf(quantity), 0)];
        return 0;
    }

    /// <summary>None for an item that is no currency.</summary>
    public static PaymentCategory KindOfItem(int item) => Array.Find(Items, it => it.Item == item) is { Item: > 0 } known ? known.Kind : PaymentCategory.NONE;

    /// <summary>0 for a kind that has no such number.</summary>
    public static int ItemOf(PaymentCategory kind) => Array.Find(Items, it => it.Kind == kind).Item;

    /// <summary>It comes as cards.</summary>
    public static bool IsPack(PaymentCategory kind) => Array.Exists(Packs, it => it.Kinds.Contains(kind));
}
