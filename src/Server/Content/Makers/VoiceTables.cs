/*
 * Makes the artist packs from the source "voices" and the offers that sell them from
 * "voice-offers". Packs are read into a dictionary by code first, so that each offer can find its
 * pack by the column "pack" and take artist, picture and text from it. The voice lines of a pack
 * are not listed in the source: Pack looks for their files in the folder of the build. Artists
 * must be in the world before.
 */
namespace Lumora.Server;

/// <summary>Artist packs and what they cost. Their voices come with the build.</summary>
public static class VoiceTables
{
    /// <summary>
    /// The position is the number that the row stores, so the order matters: "event" is 2. The
    /// empty one at 0 means no badge.
    /// </summary>
    private static readonly string[] Badges = ["", "new", "event", "pick", "limited"];

    public static void Make(WorldDraft world)
    {
        Dictionary<short, SourceRow> packs = SourceTable.ReadBy<short>("voices", "code");
        world.Add(packs.Values.Select(row => Pack(world, row)));
        // The place of an offer is both its index and what decides, in Offer, to which side the
        // artist looks.
        foreach ((int place, SourceRow row) in SourceTable.Read("voice-offers").Index())
            if (!packs.TryGetValue(row.Number<short>("pack"), out SourceRow? pack))
                throw row.Wrong("pack", "which there is not");
            else
                world.Add(Offer(world, row, pack, (short)place));
    }

    /// <summary>
    /// Serves packs and offers alike, and stops with an error that names the pack's line when the
    /// artist is unknown.
    /// </summary>
    private static ArtistData ArtistOf(WorldDraft world, SourceRow pack) =>
        world.Find<ArtistData>(pack.Number<int>("artist")) ?? throw pack.Wrong("artist", "whom nobody knows");

    /// <summary>
    /// The column "turns" decides about the voice: without it playType is 0, voiceUse is false and
    /// each voice field is empty. The column "signature" does the same for the three buttons.
    /// </summary>
    private static ArtistPackData Pack(WorldDraft world, SourceRow row)
    {
        ArtistData artist = ArtistOf(world, row);
        bool hasVoice = row.Has("turns"), hasSignature = row.Has("signature");
        return new()
        {
            code = row.Number<short>("code"),
            playType = row.Number<short>("turns", 0),
            artist = artist.code32,
            voiceUse = hasVoice,
            signatureUse = hasSignature,
            uiReadyBtn = Signature(0),
            uiStartBtn = Signature(1),
            uiMusicSelectBtn = Signature(2),
            voicePreview = Lines("ready"),
            voiceReady = Lines("ready"),
            voiceStart = Lines("start"),
            voiceIngame = Lines("play"),
            voiceMiss = Lines("fever-lost"),
            voiceUltrarave = Lines("fever"),
            voiceClear = Lines("clear"),
            voiceGameover = Lines("over"),
            voiceExit = Lines("exit"),
            voiceUpgrade = Lines("upgrade"),
            voiceShop = Lines("shop"),
            voiceChallClear = Lines("challenge-won"),
            voiceChallFailed = Lines("challenge-lost"),
            voiceChallGameover = Lines("challenge-over"),
            voiceRetry = Lines("retry"),
            voiceChallRetry = Lines("challenge-retry"),
            voiceAttendance = Lines("calendar"),
            voicePowerUp = Lines("power"),
            voiceTierUp = Lines("tier"),
            voiceMissionClear = Lines("mission"),
            voiceMusicSelect = Lines("songs"),
        };

        // An empty text where the pack has no signature; otherwise the picture for this button, 0
        // to 2.
        string Signature(int button) => hasSignature ? world.Addresses.Picture($"signature/{artist.artistName}/{artist.code32}/{button}") : "";

        // The build knows how many lines a moment has.
        string Lines(string moment)
        {
            string folder = $"sound/voice/{artist.code32}";
            // The underscore in the pattern keeps "fever" from also taking the files of
            // "fever-lost". Sorting makes the list independent of the order in which the file
            // system returns names; being ordinal, it puts "ready_10" before "ready_2". A moment
            // without files gives an empty JSON list, but the artist's folder must exist.
            return !hasVoice ? "" : Json.Write(Directory.GetFiles(Path.Combine(AppFolders.StreamingAssets, folder), $"{moment}_*").Order(StringComparer.Ordinal)
                .Select(file => $"{folder}/{Path.GetFileName(file)}{AddressBook.Shipped}"));
        }
    }

    private static ArtistStoreData Offer(WorldDraft world, SourceRow row, SourceRow pack, short place)
    {
        ArtistData artist = ArtistOf(world, pack);
        // Without a price the offer is marked as Free and costs 0.
        Goods? price = row.Has("price") ? row.Goods("price") : null;
        // Place in Badges; 0, for no badge, becomes null in the row.
        short badge = (short)Array.IndexOf(Badges, row.OneOf("badge", Badges));
        // Artists look at each other across the two columns of the page.
        string side = place % 2 == 0 ? "right" : "left", picture = $"{artist.code32}/{pack.Text("picture")}";
        // Chooses the folder of the large picture: the artist's own name for a signed pack,
        // "unsigned" for others.
        string name = pack.Has("signature") ? artist.artistName : "unsigned";
        return new()
        {
            code = row.Number<short>("code"),
            index = place,
            storeMenuID = row.Number<short>("menu"),
            artistPackID = pack.Number<short>("code"),
            group = artist.group,
            badgeIconType = badge > 0 ? badge : null,
            paymentType = price is null ? ArtistStoreData.Free : GoodsCodes.ItemOf(price.Kind),
            price = price?.Quantity ?? 0,
            productImage = world.Addresses.Picture($"voice/{side}/{picture}"),
            descriptionImage = world.Addresses.Picture($"voice-alone/{name}/{picture}"),
            productName = artist.localeName,
            description = world.Texts.Add(pack.Text("text")),
            analyticsData = $"artist-pack-{pack.Text("code")}",
            targetDevice = Channel.COMMON,
            timeStartAt = row.Window(world).Start,
            timeEndAt = row.Window(world).End,
        };
    }
}
