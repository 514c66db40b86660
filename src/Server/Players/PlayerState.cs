using System.Reflection;
using System.Text.Json;

namespace Lumora.Server;

/// <summary>
/// What the server knows of one player, area by area: each is a plain record, read when it is first asked for and
/// saved with the call that changed it. A feature adds its record class and a line here.
/// </summary>
public sealed class PlayerState(PlayerStore store, long id)
{
    private static readonly PropertyInfo[] Areas = Array.FindAll(typeof(PlayerState).GetProperties(), static it => it.Name != nameof(Id));

    private readonly Dictionary<string, (object Value, string Saved)> areas = [];

    /// <summary>What cannot be read, and why. Until the next login it is as if empty, and stays as it is.</summary>
    private readonly Dictionary<string, string> damaged = [];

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
        foreach ((string area, (object value, string saved)) in areas)
            if (!damaged.ContainsKey(area) && Json.Write(value) is var json && json != saved)
                store.Execute("INSERT OR REPLACE INTO state (player, area, json) VALUES (?1, ?2, ?3)", id, area, json);
    }

    /// <summary>Looks at every area, and puts the records aside that cannot be read.</summary>
    /// <returns>Which areas are empty for it.</returns>
    internal string[] PutDamagedAside()
    {
        foreach (PropertyInfo area in Areas)
            area.GetValue(this);
        string[] names = [.. damaged.Keys];
        foreach ((string name, string fault) in damaged)
        {
            string aside = $"{name}.damaged";
            store.Execute("UPDATE OR REPLACE state SET area = ?3 WHERE player = ?1 AND area = ?2", id, name, aside);
            Log.Error($"The record '{name}' of player {id} cannot be read and is called '{aside}' now: {fault}");
        }
        damaged.Clear();
        return names;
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
        return value;
    }
}
