namespace Lumora.Server;

/// <summary>Profile pictures: the same choice of every artist, and a few that only one has.</summary>
public static class ProfileTables
{
    private const int PicturesOfArtist = 100;

    /// <summary>Where the game shows pictures that belong to none of its groups.</summary>
    private const int NoGroup = 30_000;

    /// <summary>A picture that is won names the yearly card pack that brings it. None has this number: it comes from elsewhere.</summary>
    private const int NoPack = 100;

    private const short Diamonds = 1, RhythmPoints = 3;

    public static void Make(WorldDraft world)
    {
        List<SourceRow> pictures = SourceTable.Read("profiles");
        world.Add(
            from artist in world.Rows<ArtistData>()
            from picture in pictures
            where picture.Has("artist") ? picture.Number<int>("artist") == artist.code32 : artist.isProfileImage
            select ToRow(world, artist, picture));
    }

    private static ProfileData ToRow(WorldDraft world, ArtistData artist, SourceRow source)
    {
        short number = source.Number<short>("picture");
        string currency = source.Has("diamonds") ? "diamonds" : "points";
        (long? start, long? end) = source.Window(world);
        return new()
        {
            code32 = artist.code32 * PicturesOfArtist + number,
            groupCode = artist.isProfileImage ? artist.group : NoGroup,
            artistCode = artist.code32,
            name = artist.localeName,
            profileImage = world.Addresses.Picture($"face/{artist.code32}/{number}"),
            profileType = (short)(source.Number("new", 0) == artist.group ? 1 : 0),
            saleItem = (short)(source.Has(currency) ? 1 : 0),
            paymentType = source.Has("diamonds") ? Diamonds : source.Has("points") ? RhythmPoints : null,
            price = source.Number(currency, 0),
            eventType = source.Has("tells") ? NoPack : 0,
            eventCode = source.Text("tells"),
            timeStartAt = start,
            timeEndAt = end,
            analyticsData = $"face-{artist.code32}-{number}",
            index = number,
        };
    }
}
