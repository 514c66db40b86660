namespace Lumora.Server;

/// <summary>The world while it is made: every maker adds its tables and may read those that came before.</summary>
public sealed class WorldDraft(DateOnly today, AddressBook addresses)
{
    private readonly Dictionary<Type, object> tables = [];

    /// <summary>What windows of time and everything else that moves are counted from.</summary>
    public DateOnly Today => today;

    public TextBook Texts { get; } = new();

    public AddressBook Addresses => addresses;

    public void Add<Row>(params IEnumerable<Row> rows) where Row : class => Table<Row>().AddRange(rows);

    /// <summary>Empty for a table that nobody has filled.</summary>
    public IReadOnlyList<Row> Rows<Row>() where Row : class => Table<Row>();

    private List<Row> Table<Row>()
    {
        if (!tables.TryGetValue(typeof(Row), out object? table))
            tables[typeof(Row)] = table = new List<Row>();
        return (List<Row>)table;
    }
}
