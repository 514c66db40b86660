/*
 * Checks that the tables which GameWorld.Draft builds for a day agree with each other, with the
 * files in the assets and with what the game is given over the network. Most tests draft a world
 * for 2026-12-23 under a made-up address and compare its rows, which needs no request. The test of
 * tables and pictures goes through the running server instead: it takes the manifest, downloads
 * and decrypts the tables, then follows the addresses in them. The test of versions builds several
 * shelves in turn on one versions.json, so their order matters.
 */
using System.Security.Cryptography;
using System.Text.Json;
using Lumora.Art;
using Lumora.Server;

namespace Lumora.Tests.ServerSide;

public class ContentWorldTest : ServerTest
{
    /// <summary>
    /// Each table has its own key and row types. DataTable.Give calls Use with them, so one loop
    /// can read tables of different types without naming the types.
    /// </summary>
    private sealed class Reader(Func<string, string> fetch) : DataTable.IUser<int>
    {
        /// <summary>Gives the number of rows that the game would have.</summary>
        public int Use<K, V>(DataTable<K, V> table) where K : notnull where V : class
        {
            // Assert.Fail is handed over as the callback, so whatever ReadRows reports through it
            // ends the test.
            V[] rows = Json.ReadRows<V>(fetch(table.Name), Assert.Fail);
            // Two rows with the same key would make the distinct count smaller than the number of
            // rows.
            Assert.Equal(rows.Length, rows.Select(table.KeyOf).Distinct().Count());
            return rows.Length;
        }
    }

    [Fact]
    public void What_a_profile_picture_is_won_in_gives_it()
    {
        WorldDraft world = GameWorld.Draft("http://here/", new DateOnly(2026, 12, 23));
        int[] given = [.. world.Rows<FestivalTables.Gift>().Where(static it => it.Goods.Kind == PaymentCategory.PROFILE).Select(static it => it.Goods.Code)];
        // Without this, a world with neither such gifts nor such pictures would pass unnoticed.
        Assert.NotEmpty(given);
        Assert.All(world.Rows<ProfileData>().Where(static it => it.eventType > 0), picture => Assert.Contains(picture.code32, given));
    }

    [Fact]
    public void Whoever_comes_through_a_song_has_cleared_it() =>
        Assert.All(GameWorld.Draft("http://here/", new DateOnly(2026, 12, 23)).Rows<MusicData>(), static song => Assert.Equal(1, song.StarsFor(9, 9)));

    /// <summary>
    /// The conditions of a mission must appear in its link as key=value: a condition "difficult" of
    /// 2 needs "difficult=2" somewhere in the uri, in whatever order. Event missions with a value
    /// of 0 and song contents without a condition code are left out, as no condition is looked up
    /// for them.
    /// </summary>
    [Fact]
    public void A_mission_leads_to_the_songs_and_the_difficulty_that_it_asks_for()
    {
        WorldDraft world = GameWorld.Draft("http://here/", new DateOnly(2026, 12, 23));
        Assert.All(
            [
                .. world.Rows<PassMissionData>().Select(static it => (it.conditionCode, it.uri)),
                .. world.Rows<EventMissionData>().Where(static it => it.value > 0).Select(static it => (it.conditionCode, it.uri)),
                .. world.Rows<MusicContentsData>().Where(static it => it.conditionCode is not null).Select(static it => (it.conditionCode!.Value, it.uri)),
            ],
            mission => Assert.All(world.Find<MissionDetailData>(mission.Item1)!.Conditions, it => Assert.Contains($"{it.Key}={it.Value}", mission.Item2)));
        // Another group each week.
        Assert.Equal("zr://selectmusic?group={0}&difficult=2", world.Find<MissionData>(102)!.uri);
    }

    [Fact]
    public async Task The_game_reads_every_table_and_finds_every_picture()
    {
        JsonElement manifest = (await Call("Platform.checkAssetBundle", 0)).GetProperty("result").GetProperty("context");
        using HttpClient http = new();
        using Aes cipher = PayloadAes.Create(CipherMode.ECB, AppSettings.PayloadKey);
        // The reader takes a plain function from name to text, so the download is waited for with
        // Result. A new decryptor is made for each table.
        string Fetch(string table) =>
            TableFile.Unpack(http.GetByteArrayAsync(manifest.GetProperty(table).GetProperty("file").GetString()).Result, cipher.CreateDecryptor());
        Dictionary<string, int> counts = DataTables.All.ToDictionary(static table => table.Name, table => table.Give(new Reader(Fetch)));
        // Reading without an error isn't enough, as an empty table would pass; these must have at
        // least 6 rows.
        Assert.All(["MusicData", "CardData", "ThemeData", "ProfileData", "LobbyBgData", "LocalePopupData"], table => Assert.True(counts[table] > 5, table));

        // Addresses that start with http are asked of the server below; the others are paths
        // within the streaming assets.
        ILookup<bool, string> pictures = Json.ReadRows<URLs>(Fetch("URLs"), Assert.Fail)
            .ToLookup(static row => row.url.StartsWith("http"), static row => row.url);
        // What follows the question mark isn't part of the file's name.
        Assert.All(pictures[false], static url => Assert.True(File.Exists(Path.Combine(AppFolders.StreamingAssets, url.Split('?')[0])), url));
        // Pictures of one kind are painted alike.
        await Parallel.ForEachAsync(pictures[true].DistinctBy(static url => new Uri(url).Segments[3]), async (url, stop) =>
        {
            using HttpResponseMessage answer = await http.GetAsync(url, stop);
            // In a path such as /cdn/picture/emblem/1.png, Segments[3] is "emblem/", so one
            // address of each kind is fetched.
            Assert.True(answer.IsSuccessStatusCode, Uri.UnescapeDataString(url));
            // A PNG file begins with one byte that isn't text, followed by the letters PNG; hence
            // the offset of 1.
            Assert.Equal("PNG", System.Text.Encoding.ASCII.GetString(await answer.Content.ReadAsByteArrayAsync(stop), 1, 3));
        });
        // Names that stand for no picture must be answered with NotFound: a path that climbs out
        // with encoded slashes, numbers that lead to nothing, and an unknown kind.
        foreach (string unnamed in new[] { "emblem/..%2F..%2Fartists", "group/18000/1000000", "name/anything" })
            Assert.Equal(System.Net.HttpStatusCode.NotFound,
                (await http.GetAsync($"{Url}cdn/picture/{unnamed}.png", TestContext.Current.CancellationToken)).StatusCode);
    }

    [Fact]
    public void Every_source_names_pictures_that_can_be_drawn()
    {
        IEnumerable<string> pictures = GameWorld.Draft("http://here/", new DateOnly(2026, 12, 23)).Addresses.Pictures;
        // Draws each path directly, where the test above fetches one of each kind. Draw gives null
        // for a path it can't paint, and is called from several threads at once here.
        Assert.Empty(pictures.AsParallel().Where(static path => PictureBook.Draw(path.Split('/')) is null));
    }

    [Fact]
    public void Every_artist_sings_on_each_theme_card_and_a_pack_has_words_for_each_moment()
    {
        WorldDraft world = GameWorld.Draft("http://here/", new DateOnly(2026, 12, 23));
        // Two cards for each artist with a profile image: 10 such artists need 20 cards.
        Assert.Equal(world.Rows<ArtistData>().Count(static it => it.isProfileImage) * 2, world.Rows<LiveThemeCardData>().Count);
        Assert.All(world.Rows<LiveThemeCardData>(), card => Assert.NotNull(world.Find<LiveThemeSoundData>(card.liveThemeSoundID!.Value)));
        // Finds the voice fields by reflection, so a new string field whose name starts with
        // "voice" is checked too. Each holds a JSON list of addresses. An empty list is replaced
        // by a text such as "voiceX of 5", which names no file, so the check below fails and tells
        // which field of which pack is empty.
        IEnumerable<string> words = from pack in world.Rows<ArtistPackData>()
                                    where pack.voiceUse
                                    from field in typeof(ArtistPackData).GetFields()
                                    where field.Name.StartsWith("voice") && field.FieldType == typeof(string)
                                    from line in Json.Read<string[]>((string)field.GetValue(pack)!)!.DefaultIfEmpty($"{field.Name} of {pack.code}")
                                    select line;
        Assert.All(words.Concat(world.Rows<LiveThemeSoundData>().Select(static it => it.liveThemeSound)),
            address => Assert.True(File.Exists(Path.Combine(AppFolders.StreamingAssets, address.Split('?')[0])), address));
    }

    [Fact]
    public void Whoever_keeps_a_ticket_finds_it_in_the_shop_where_it_can_be_used()
    {
        WorldDraft world = GameWorld.Draft("http://here/", new DateOnly(2026, 12, 23));
        // A letter names the grade of its ticket as text; the distance from R turns it into a
        // number, so that R itself becomes 0.
        IEnumerable<Goods?> given =
        [
            .. world.Rows<MailTables.Letter>().Select(static it => it.Message)
                .Where(static it => it.provideItem is PaymentCategory.SELECT_ARTIST or PaymentCategory.SELECT_GROUP)
                .Select(static it => new Goods(it.provideItem!.Value, 1, CardGrade.R - Enum.Parse<CardGrade>(it.provideItemSub!))),
            .. world.Rows<FreePassRewardData>().Select(static it => it.reward),
            .. world.Rows<PremiumPassRewardData>().Select(static it => it.reward),
            .. world.Rows<FestivalTables.Gift>().Select(static it => it.Goods),
        ];
        // Rewards that are null drop out here, since null?.Kind matches none of the kinds. Kind
        // and code must both agree with one entry of the shop, where a missing itemDetailCode
        // counts as 0.
        Assert.All(given.Where(static it => it?.Kind is PaymentCategory.SELECT_CARD or PaymentCategory.SELECT_ARTIST or PaymentCategory.SELECT_GROUP),
            ticket => Assert.Contains(world.Rows<SpecialStoreData>(), it => (it.paymentCategory, it.itemDetailCode ?? 0) == (ticket!.Kind, ticket.Code)));
    }

    [Fact]
    public void A_version_rises_with_its_table_alone()
    {
        string file = Path.Combine(AppFolders.Persistent, "versions.json");
        DateOnly day = new(2026, 12, 23);
        // All shelves share one file, through which a later shelf learns the versions of those
        // before it.
        TableShelf Shelf(DateOnly today) => new(GameWorld.Draft("http://here/", today), file, new DateTimeOffset(today, default, default));
        // Built from left to right, and that order is part of the test: the same day again must
        // change nothing, the next day must raise the version.
        TableShelf first = Shelf(day), same = Shelf(day), later = Shelf(day.AddDays(1));
        Assert.Equal(first.Version, same.Version);
        Assert.True(later.Version > first.Version);
        Assert.True(later.VersionOf("LobbyBgStoreData") > first.VersionOf("LobbyBgStoreData"));
        // The cards don't depend on the day, so their version stays while that of the shop rises.
        Assert.Equal(first.VersionOf("CardData"), later.VersionOf("CardData"));
        // The clock was ahead for a while.
        TableShelf ahead = Shelf(day.AddYears(1)), next = Shelf(day.AddDays(2));
        // Both ends are exclusive: the version must rise above that of the day before, yet come
        // out below the one given while the clock was a year ahead.
        Assert.InRange(next.Version, later.Version + 1, ahead.Version - 1);
    }

    [Fact]
    public void What_the_game_knows_before_its_login_is_what_the_world_tells()
    {
        WorldDraft world = GameWorld.Draft("http://here/", new DateOnly(2026, 12, 23));
        Dictionary<int, LocaleData> texts = world.Texts.Rows.ToDictionary(static it => it.code32);
        // Compares just the rows that name groups, artists and songs, in the three languages.
        Assert.All(SourceTable.ReadData("locale_builtin").Where(static it => it.Text("place") is "group" or "artist" or "song"), row =>
        {
            LocaleData told = texts[row.Number<int>("code")];
            Assert.Equal((row.Text("jaJP"), row.Text("zhTW"), row.Text("koKR")), (told.jaJP, told.zhTW, told.koKR));
        });
        // The expected list is the band's name followed by its members; the world's list is built
        // the same way, with the artists sorted by index. A wrong order fails like a wrong name.
        Assert.All(BandInfo.ReadAll(), band => Assert.Equal(
            [band.Name, .. band.Members],
            world.Rows<ArtistData>().Where(it => it.group == band.Code).OrderBy(static it => it.index).Select(it => texts[it.localeName].jaJP)
                .Prepend(texts[TextCodes.GroupNames + band.Code].jaJP)));
        Assert.All(world.Rows<MusicData>().Where(static it => !it.isHidden), song => Assert.Contains(BandInfo.ReadAll(), band => band.Code == song.group));
    }

    [Fact]
    public void No_two_cards_of_an_artist_look_alike()
    {
        WorldDraft world = GameWorld.Draft("http://here/", new DateOnly(2026, 12, 23));
        // Compares the colours within one artist; two artists may share theirs.
        Assert.All(world.Rows<CardData>().Where(static card => card.material == 0).GroupBy(static card => card.artist), artist =>
            Assert.Distinct(artist.Select(card => ArtistLook.Of(card.artist, world.Rows<ThemeData>().First(set => set.code32 == card.theme).index).Colours)));
        Assert.Distinct(SetLook.Pictures.Select(static it => SetLook.Find(it.Group, it.Picture)!.Motif));
    }
}
