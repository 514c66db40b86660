namespace Lumora.Server;

/// <summary>
/// What the game fetches: tables and pictures. The world is made from its sources when somebody first needs it, and anew
/// each day.
/// </summary>
public sealed class GameWorld : IAsyncDisposable
{
    private const string Address = "cdn/", Tables = Address + "table/", Pictures = Address + "picture/";

    /// <param name="Day">For which it was made.</param>
    /// <param name="Made">Its tables, and the paths of all pictures that they name.</param>
    private sealed record Edition(DateOnly Day, Task<(WorldDraft Draft, TableShelf Shelf, HashSet<string> Pictures)> Made);

    private readonly string url, folder;
    private readonly DateOnly first;
    private readonly ServerTime time;
    private readonly PictureBook pictures;
    private readonly Lock turn = new();
    private Edition? edition;

    /// <param name="url">Of the server; ends with a slash.</param>
    /// <param name="time">Decides which day it is.</param>
    /// <param name="folder">Where the server keeps its files.</param>
    /// <param name="first">The first day of whoever plays here; today without one.</param>
    public GameWorld(string url, ServerTime time, string folder, DateOnly? first = null)
    {
        (this.url, this.time, this.folder, this.first) = (url, time, folder, first ?? time.Today);
        pictures = new(Path.Combine(folder, "pictures"));
        pictures.DropEarlier();
    }

    /// <summary>Of the server; ends with a slash.</summary>
    public string Url => url;

    /// <summary>Names every table with its address and version.</summary>
    public AssetContext Manifest
    {
        get
        {
            TableShelf shelf = Today.Shelf;
            AssetContext manifest = new() { version = shelf.Version, context = new() { [AssetContext.CdnAddress] = new(url + Address, 1) } };
            foreach (DataTable table in DataTables.All)
                manifest.context.Add(table.Name, new($"{url}{Tables}{table.File}.bin", shelf.VersionOf(table.Name)));
            return manifest;
        }
    }

    private (WorldDraft Draft, TableShelf Shelf, HashSet<string> Pictures) Today => EditionOfToday().GetAwaiter().GetResult();

    /// <summary>Whether a game has tables that soon know nothing more of what runs: each names the present one of what comes again, and the next.</summary>
    /// <param name="version">Of its tables, in seconds.</param>
    public bool IsOutdated(int version) => Math.Abs(Today.Shelf.Version - version) > 6 * ServerTime.Day / 1000;

    /// <summary>Makes the world of this day, so that nobody has to wait for it later.</summary>
    public Task Prepare() => EditionOfToday();

    /// <summary>Waits for what is being made: it writes into the player's folder.</summary>
    public async ValueTask DisposeAsync()
    {
        if (edition is not null)
            await Task.WhenAny(edition.Made);
    }

    /// <summary>A table as the game has it: both sides count with the same rows.</summary>
    public IReadOnlyList<Row> Rows<Row>() where Row : class => Today.Draft.Rows<Row>();

    /// <summary>The row with this code; null when there is none.</summary>
    public Row? Find<Row>(long code) where Row : class => Today.Draft.Find<Row>(code);

    /// <summary>The rows whose time is now.</summary>
    public IEnumerable<Row> Current<Row>() where Row : class, ITiming => Rows<Row>().Where(time.IsWithin);

    /// <summary>The row with this code, which can be had now.</summary>
    /// <exception cref="Refusal">It cannot.</exception>
    public Row OnSale<Row>(long code) where Row : class, ITiming =>
        Find<Row>(code) is { } row && time.IsWithin(row) ? row : throw new Refusal(ResponseCode.NOT_AVAILABLE_PRODUCT);

    /// <summary>The song with this code; null for one that was taken out.</summary>
    public MusicData? FindSong(long code) => Today.Draft.FindSong(code);

    /// <summary>Songs that nobody has to unlock.</summary>
    public IEnumerable<MusicData> OpenSongs => Today.Draft.OpenSongs;

    /// <summary>Whether a song or mission takes part in what began on a day: one that was added since changes nothing that runs.</summary>
    public bool TakesPart(object row, DateOnly begin) => Today.Draft.TakesPart(row, begin);

    /// <summary>When a song or mission was added; 0 for one that was always there.</summary>
    public long AddedAt(object row) => Today.Draft.AddedAt(row);

    /// <summary>One of the values by which the game is tuned.</summary>
    public int Value(GameConfig key) => Find<GameConfigData>((int)key)!.integerValue!.Value;

    /// <summary>The same for one that is a list in JSON.</summary>
    public IReadOnlyList<T> List<T>(GameConfig key) => Json.Read<T[]>(Find<GameConfigData>((int)key)!.stringValue!)!;

    /// <summary>The same for one that need not be a whole number.</summary>
    public double Factor(GameConfig key) => Find<GameConfigData>((int)key)!.floatValue!.Value;

    public void Map(WebApplication app)
    {
        app.MapGet($"/{Tables}{{file}}.bin", (string file) => Today.Shelf.File(file) is { } table ? Results.Bytes(table) : Results.NotFound());
        app.MapGet($"/{Pictures}{{**path}}", (string path) => Picture(path) is { } picture ? Results.Bytes(picture, "image/png") : Results.NotFound());
    }

    /// <summary>Only what tables name is drawn: anybody may ask, and for anything.</summary>
    private byte[]? Picture(string path)
        => path.EndsWith(AddressBook.Ending, StringComparison.Ordinal) && path[..^AddressBook.Ending.Length] is var name && Today.Pictures.Contains(name)
            ? pictures.Get(name) : null;

    /// <summary>Makes every table from its sources.</summary>
    /// <param name="url">Where pictures are served; ends with a slash.</param>
    /// <param name="today">The day on which it is made.</param>
    /// <param name="first">The first day of whoever plays here; today without one.</param>
    /// <exception cref="SourceException">A source has a fault.</exception>
    internal static WorldDraft Draft(string url, DateOnly today, DateOnly? first = null)
    {
        WorldDraft world = new(today, new AddressBook(url), first);
        GameTables.Make(world);
        GroupTables.Make(world);
        SongTables.Make(world);
        CardTables.Make(world);
        SeasonTables.Make(world);
        EventTables.Make(world);
        FestivalTables.Make(world);
        PassTables.Make(world);
        ProfileTables.Make(world);
        ThemeTables.Make(world);
        VoiceTables.Make(world);
        LeagueTables.Make(world);
        AttendanceTables.Make(world);
        CalendarTables.Make(world);
        NewsTables.Make(world);
        GiftTables.Make(world);
        RecordTables.Make(world);
        MissionProof.Look(world);
        MissionLinks.Complete(world);
        ShopTables.Make(world);
        OwnShopTables.Make(world);
        MailTables.Make(world);
        GuideTables.Make(world);
        world.Add(world.Texts.Rows);
        world.Add(world.Addresses.Rows);
        return world;
    }

    private Task<(WorldDraft Draft, TableShelf Shelf, HashSet<string> Pictures)> EditionOfToday()
    {
        lock (turn)
        {
            // What has failed may have been a file that was only just in use.
            if (edition?.Day != time.Today || edition.Made.IsFaulted)
                edition = Make(time.Today, edition);
            return edition.Made;
        }
    }

    private Edition Make(DateOnly day, Edition? before) => new(day, Task.Run(async () =>
    {
        try
        {
            WorldDraft draft = Draft(url + Pictures, day, first);
            LetterTexts.Keep(draft, Path.Combine(folder, "texts.json"));
            // Who plays past midnight still has the tables of the day before.
            IEnumerable<string> older = before is { Made: { IsCompletedSuccessfully: true } made } ? (await made).Pictures : [];
            return (draft, new TableShelf(draft, Path.Combine(folder, "tables.json"), time.GetUtcNow()), draft.Addresses.Pictures.Concat(older).ToHashSet());
        }
        catch (Exception fault)
        {
            Log.Error($"The world cannot be made: {fault.Message}");
            throw;
        }
    }));
}
