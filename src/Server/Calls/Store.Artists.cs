/*
 * Lists, sells and equips artist packs; ownership comes from Grants throughout, so a pack that it
 * counts as had can be worn but not bought again.
 */
namespace Lumora.Server.Calls;

// The voices and signatures of artists.
public sealed partial class Store
{
    /// <summary>
    /// A lazy query: each enumeration asks Grants again.
    /// </summary>
    private IEnumerable<short> ArtistPacks => call.World.Rows<ArtistPackData>().Select(static it => it.code)
        .Where(it => new Grants(call).Has(PaymentCategory.ARTIST_PACK, it));

    /// <summary>Some belong to everybody.</summary>
    public ArtistPackContext[] getMyArtistPack() => [.. ArtistPacks.Select(it => new ArtistPackContext { owner = call.Player.Id, artistPackCode = it })];

    /// <param name="code">The offer.</param>
    public RecentProvide[] buyArtistPack(short code)
    {
        ArtistStoreData offer = call.World.OnSale<ArtistStoreData>(code);
        if (ArtistPacks.Contains(offer.artistPackID))
            throw new Refusal(ResponseCode.ARTIST_PACK_OWNED);
        if (offer.isNonPurchasable == true)
            throw new Refusal(ResponseCode.NOT_AVAILABLE_PRODUCT);
        // The offer's code and the pack's code differ: the offer is looked up by the first, but
        // artistPackID is what is given.
        Goods pack = new(PaymentCategory.ARTIST_PACK, 1, offer.artistPackID), price = new(GoodsCodes.KindOfItem(offer.paymentType), (int)offer.price);
        return till.Sell([pack], [price], "buyArtistPack");
    }

    /// <summary>One pack is worn at a time.</summary>
    public void equipArtistPack(short pack, bool isEquip)
    {
        if (!ArtistPacks.Contains(pack))
            throw new Refusal(ResponseCode.ARTIST_PACK_NOT_EXIST);
        // Taking off a pack that is not the worn one changes nothing; -1 stands for none worn.
        if (isEquip)
            call.Player.Me.artistPack = pack;
        else if (call.Player.Me.artistPack == pack)
            call.Player.Me.artistPack = -1;
    }
}
