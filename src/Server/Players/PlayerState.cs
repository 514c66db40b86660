namespace Lumora.Server;

/// <summary>
/// What the server knows of one player, area by area: each is a plain record, read when it is first asked for and
/// saved with the call that changed it. A feature adds its record class and a line here.
/// </summary>
public sealed class PlayerState(PlayerStore store, long id)
{
    private readonly Dictionary<string, (object Value, string Saved)> areas = [];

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
            if (Json.Write(value) is var json && json != saved)
                store.Execute("INSERT OR REPLACE INTO state (player, area, json) VALUES (?1, ?2, ?3)", id, area, json);
    }

    private T Area<T>(string name) where T : class, new()
    {
        if (areas.TryGetValue(name, out var known))
            return (T)known.Value;
        string? saved = store.Find<string>("SELECT json FROM state WHERE player = ?1 AND area = ?2", id, name);
        T value = saved is null ? new() : Json.Read<T>(saved)!;
        areas[name] = (value, saved ?? Json.Write(value));
        return value;
    }
}
