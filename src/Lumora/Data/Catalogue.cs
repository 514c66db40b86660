namespace Lumora;

/// <summary>
/// A table as the game reads it: each row wrapped in an object that knows its texts, pictures and neighbours. A control
/// derives from this class and has all of it under its own name, as in <c>GroupControl.Find(17)</c>; nobody makes an
/// object of it.
/// </summary>
public abstract class Catalogue<K, Row, Data> where K : notnull where Row : class where Data : class, IEntry<Row, Data>
{
    private static List<(Row Row, Data Data)> ordered = [];

    public static bool IsOpened { get; private set; }

    /// <summary>By key, in the order of the table.</summary>
    public static Dictionary<K, Data> Map { get; private set; } = [];

    /// <summary>In the order that <see cref="ISorted"/> rows have, else in that of the table.</summary>
    public static IEnumerable<Data> Ordered => ordered.Select(static it => it.Data);

    /// <summary>Takes the rows of the table as it is now. One that cannot be wrapped is logged and left out.</summary>
    public static void Open()
    {
        Close();
        IsOpened = true;
        List<(Row, Data)> entries = new(Storage<K, Row>.Count);
        foreach ((K key, Row row) in Storage<K, Row>.KeyValues)
        {
            try
            {
                Data data = Data.Of(row);
                Map.Add(key, data);
                entries.Add((row, data));
            }
            catch (Exception fault)
            {
                DebugX.LogError($"{typeof(Row).Name} {key} is left out: {fault}");
            }
        }
        ordered = [.. entries.OrderBy(static it => (it.Item1 as ISorted)?.index ?? 0)];
    }

    public static void Close()
    {
        IsOpened = false;
        Map = [];
        ordered = [];
    }

    /// <summary>Null for an unknown key and while the catalogue is closed.</summary>
    public static Data? Find(K key) => Map.GetValueOrDefault(key);

    /// <summary>Those whose time it is, in their order.</summary>
    /// <param name="now">A time of the server.</param>
    /// <param name="inset">Seconds by which each window begins later and ends earlier, as displays do.</param>
    public static IEnumerable<Data> Current(DateTime now, int inset = 0) =>
        ordered.Where(it => Window(it.Row, inset)?.Contains(now) ?? true).Select(static it => it.Data);

    /// <summary>When <see cref="Current"/> gives others for the first time; <see cref="DateTime.MaxValue"/> for never.</summary>
    public static DateTime NextChange(DateTime now, int inset = 0)
    {
        DateTime next = DateTime.MaxValue;
        foreach ((Row row, _) in ordered)
        {
            if (Window(row, inset) is not { } window || window.IsOld(now))
                continue;
            // The end itself still belongs to the window.
            DateTime change = window.IsFuture(now) ? window.StartAt : window.EndAt == DateTime.MaxValue ? window.EndAt : window.EndAt.AddTicks(1);
            next = change < next ? change : next;
        }
        return next;
    }

    private static Term? Window(Row row, int inset) => (row as ITiming)?.ToTerm(inset, -inset);
}
