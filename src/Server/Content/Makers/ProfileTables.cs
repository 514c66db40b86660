namespace Lumora.Server;

/// <summary>Profile pictures: the same choice of every artist.</summary>
public static class ProfileTables
{
    private const int PicturesOfArtist = 100;
    private const short Diamonds = 1, RhythmPoints = 3;

    public static void Make(WorldDraft world)
    {
        List<SourceRow> pictures = SourceTable.Read("profiles");
        world.Add(
            from artist in world.Rows<ArtistData>()
            where artist.isProfileImage
            from picture in pictures
            select ToRow(world, artist, picture));
    }

    private static ProfileData ToRow(WorldDraft world, ArtistData artist, SourceRow source)
    {
        short number = source.Number<short>("picture");
        string currency = source.Has("diamonds") ? "diamonds" : "points";
        return new()
        {
            code32 = artist.code32 * PicturesOfArtist + number,
            groupCode = artist.group,
            artistCode = artist.code32,
            name = artist.localeName,
            profileImage = world.Addresses.Picture($"face/{artist.code32}/{number}"),
            profileType = (short)(source.Number("new", 0) == artist.group ? 1 : 0),
            saleItem = (short)(source.Has(currency) ? 1 : 0),
            paymentType = source.Has("diamonds") ? Diamonds : source.Has("points") ? RhythmPoints : null,
            price = source.Number(currency, 0),
            analyticsData = $"face-{artist.code32}-{number}",
            index = number,
        };
    }
}
