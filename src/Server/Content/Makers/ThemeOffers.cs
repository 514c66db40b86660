/*
 * Puts a live theme into the shop as a single recommended offer. Add collects the theme's cards
 * from the world, lists their codes with those of their sounds and clips in a package, and then
 * adds the offer and a Product that gives each of them once. ThemeTables calls it when the cards
 * of the theme are in the world; without any card the picture of the offer could not be named.
 */
namespace Lumora.Server;

/// <summary>Sells each live theme as a whole: its cards with all that they can do.</summary>
public static class ThemeOffers
{
    /// <summary>The tab of the shop.</summary>
    private const short Menu = 102;

    public static void Add(WorldDraft world, SourceRow source, LiveThemeData theme)
    {
        LiveThemeCardData[] cards = [.. world.Rows<LiveThemeCardData>().Where(it => it.liveThemeID == theme.code)];
        // OfType leaves out the nulls, so a card without a sound, or below without a clip, adds
        // nothing to the lists.
        short[] sounds = [.. cards.Select(static it => it.liveThemeSoundID).OfType<short>()];
        short[] clips = [.. cards.Select(static it => it.liveThemeGifID).OfType<short>()];
        world.Add(new LiveThemePackageData
        {
            code = theme.code,
            liveThemeID = ListOf(cards.Select(static it => it.code)),
            liveThemeSoundID = ListOf(sounds),
            liveThemeGifID = ListOf(clips),
        });
        // Only the first price counts, and there must be one.
        Goods price = source.AllGoods("price")[0];
        // Theme, package and offer share one code, and liveThemePackageID leads from the offer to
        // the package.
        RecommendStoreData offer = new()
        {
            code = theme.code,
            index = theme.orderIndex,
            liveThemePackageID = theme.code,
            storeMenuID = Menu,
            targetDevice = Channel.COMMON,
            quantity = cards.Length,
            buyCount = 1,
            sizeType = 2,
            productName = theme.localeName,
            productDescription = world.Texts.Add(clips.Length > 0
                ? $"カード{cards.Length}枚、サウンド、ムービー | 卡片{cards.Length}張、聲音與影片"
                    + $" | 카드 {cards.Length}장, 사운드, 영상"
                : $"カード{cards.Length}枚とサウンド | 卡片{cards.Length}張與聲音 | 카드 {cards.Length}장과 사운드"),
            descriptionType = 1,
            productImage = world.Addresses.InAllLanguages($"pack/special/{cards[0].artistID}/{LiveThemeData.PictureOf(theme.code)}/{cards.Length}"),
            productBgImage = world.Addresses.InAllLanguages($"tile/{source.Text("ground")}"),
            price = price.Quantity,
            paymentType = GoodsCodes.ItemOf(price.Kind),
            paymentIcon = price.Picture,
            analyticsData = $"theme-{theme.code}",
        };
        world.Add(offer);
        world.Add(new Product(offer,
        [
            .. cards.Select(static it => new Goods(PaymentCategory.LIVE_THEME_CARD, 1, it.code)),
            .. sounds.Select(static it => new Goods(PaymentCategory.SOUND, 1, it)),
            .. clips.Select(static it => new Goods(PaymentCategory.VIDEO, 1, it)),
        ], [price]));
    }

    /// <summary>
    /// Codes 101 and 102 become "[101,102]"; no codes become "[]".
    /// </summary>
    private static string ListOf(IEnumerable<short> codes) => $"[{string.Join(',', codes)}]";
}
