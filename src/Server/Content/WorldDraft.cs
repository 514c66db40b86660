using System.Collections.Concurrent;

namespace Lumora.Server;

/// <summary>The world while it is made: every maker adds its tables and may read those that came before.</summary>
/// <param name="today">The day for which it is made.</param>
/// <param name="addresses">Takes the pictures that its tables name.</param>
/// <param name="first">The first day of whoever plays here; today without one.</param>
public sealed class WorldDraft(DateOnly today, AddressBook addresses, DateOnly? first = null)
{
    private readonly ConcurrentDictionary<Type, object> tables = [];
    private readonly ConcurrentDictionary<Type, object> indexes = [];
    private readonly Dictionary<object, long> added = new(ReferenceEqualityComparer.Instance);

    /// <summary>What windows of time and everything else that moves are counted from.</summary>
    public DateOnly Today => today;

    /// <summary>What shall come one day is counted from here: counted from today it would move away each midnight.</summary>
    public DateOnly First => first ?? today;

    public TextBook Texts { get; } = new();

    public AddressBook Addresses => addresses;

    public void Add<Row>(params IEnumerable<Row> rows) where Row : class
    {
        Table<Row>().AddRange(rows);
        indexes.TryRemove(typeof(Row), out _);
    }

    /// <summary>Empty for a table that nobody has filled.</summary>
    public IReadOnlyList<Row> Rows<Row>() where Row : class => Table<Row>();

    /// <summary>The song with this code; null for one that was taken out.</summary>
    public MusicData? FindSong(long code) => Find<MusicData>(code) is { isHidden: false } song ? song : null;

    /// <summary>Songs that nobody has to unlock.</summary>
    public IEnumerable<MusicData> OpenSongs => Rows<MusicData>().Where(static it => it is { isHidden: false, isLocked: false, priorMusic: null });

    /// <summary>The row with this code; null when there is none.</summary>
    public Row? Find<Row>(long code) where Row : class =>
        ((Dictionary<long, Row>)indexes.GetOrAdd(typeof(Row), _ => Rows<Row>().ToDictionary(CodeOf))).GetValueOrDefault(code);

    /// <summary>Remembers when a row was added, where its source says so. The game does not know it.</summary>
    public void Date(object row, SourceRow source)
    {
        if (source.Time("from", this) is { } from)
            added[row] = from;
    }

    /// <summary>Whether a row takes part in what began on a day: one that was added since changes nothing that runs.</summary>
    public bool TakesPart(object row, DateOnly begin) => AddedAt(row) < ServerTime.Start(begin);

    /// <summary>0 for one that was always there.</summary>
    public long AddedAt(object row) => added.GetValueOrDefault(row);

    private static long CodeOf<Row>(Row row) where Row : class => row switch
    {
        IAsset of16 => of16.code,
        IAsset32 of32 => of32.code32,
        IAsset64 of64 => of64.code64,
        _ => throw new ArgumentException($"{typeof(Row).Name} has no code", nameof(row)),
    };

    private List<Row> Table<Row>() => (List<Row>)tables.GetOrAdd(typeof(Row), static _ => new List<Row>());
}
