using System.Text.Json;

namespace Lumora.Server;

/// <summary>
/// What the server knows of one player, area by area: each is a plain record, read when it is first asked for and
/// saved with the call that changed it. A feature adds its record class and a line here.
/// </summary>
public sealed class PlayerState(PlayerStore store, long id)
{
    private readonly Dictionary<string, (object Value, string Saved)> areas = [];

    /// <summary>What cannot be read, and why.</summary>
    private readonly Dictionary<string, string> damaged = [];

    /// <summary>Gives an area that cannot be read what a new player has there. Without it the area is as if empty, and stays as it is.</summary>
    internal Action<string>? Replace { get; set; }

    public long Id => id;

    /// <summary>The account as the game sees it: names, counters and currencies.</summary>
    public Player Me => Area<Player>("me");

    public AccountState Account => Area<AccountState>("account");

    public CardsState Cards => Area<CardsState>("cards");

    public RecordsState Records => Area<RecordsState>("records");

    public StatisticsState Statistics => Area<StatisticsState>("statistics");

    public StageState Stage => Area<StageState>("stage");

    public ThingsState Things => Area<ThingsState>("things");

    public MailState Mail => Area<MailState>("mail");

    public LikesState Likes => Area<LikesState>("likes");

    public ContentsState Contents => Area<ContentsState>("contents");

    public MissionsState Missions => Area<MissionsState>("missions");

    public PassState Pass => Area<PassState>("pass");

    public FestivalState Festival => Area<FestivalState>("festival");

    public LeagueState League => Area<LeagueState>("league");

    public ArenaState Arena => Area<ArenaState>("arena");

    public LumoraState Lumora => Area<LumoraState>("lumora");

    public BookState Book => Area<BookState>("book");

    public ShopState Shop => Area<ShopState>("shop");

    public AttendanceState Attendance => Area<AttendanceState>("attendance");

    public ThemesState Themes => Area<ThemesState>("themes");

    internal void Save()
    {
        if (Replace is not null)
        {
            foreach ((string area, string fault) in damaged)
                PutAside(area, fault);
            damaged.Clear();
        }
        foreach ((string area, (object value, string saved)) in areas)
            if (!damaged.ContainsKey(area) && Json.Write(value) is var json && json != saved)
                store.Execute("INSERT OR REPLACE INTO state (player, area, json) VALUES (?1, ?2, ?3)", id, area, json);
    }

    /// <summary>The record stays in the file under another name.</summary>
    private void PutAside(string area, string fault)
    {
        string aside = $"{area}.damaged";
        store.Execute("UPDATE OR REPLACE state SET area = ?3 WHERE player = ?1 AND area = ?2", id, area, aside);
        Log.Error($"The record '{area}' of player {id} cannot be read and is called '{aside}' now: {fault}");
    }

    private T Area<T>(string name) where T : class, new()
    {
        if (areas.TryGetValue(name, out var known))
            return (T)known.Value;
        string? saved = store.Find<string>("SELECT json FROM state WHERE player = ?1 AND area = ?2", id, name);
        T value = new();
        try
        {
            if (saved is not null)
                value = Json.Read<T>(saved) ?? throw new JsonException("It is empty");
        }
        catch (JsonException fault)
        {
            (damaged[name], saved) = (fault.Message, null);
        }
        areas[name] = (value, saved ?? Json.Write(value));
        if (damaged.ContainsKey(name))
            Replace?.Invoke(name);
        return value;
    }
}
