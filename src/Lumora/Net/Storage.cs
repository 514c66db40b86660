namespace Lumora;

/// <summary>
/// The one table of a record type, found by its types alone: rows by key, and in the order in which they came.
/// Reading a row of a closed table is an error; a row with a repeated key is logged and left out.
/// </summary>
public sealed class Storage<K, V> : IDisposable where K : notnull where V : class
{
    /// <summary>Reads a record's key.</summary>
    public delegate K GetKeyCallback(V record);

    private const string DefaultTag = "Storage";

    private static Storage<K, V>? instance;

    private readonly Dictionary<K, LinkedListNode<KeyValuePair<K, V>>> map = [];
    private readonly LinkedList<KeyValuePair<K, V>> ordered = new();
    private readonly string disposeTag;

    private Storage(string disposeTag) => this.disposeTag = disposeTag;

    public static string CLASSNAME { get; } = $"Storage<{typeof(K).Name}, {typeof(V).Name}>";

    public static bool IsOpened => instance is not null;

    public static int Count => instance?.map.Count ?? 0;

    /// <summary>The first row; its node leads to the next ones.</summary>
    public static LinkedListNode<KeyValuePair<K, V>>? First => instance?.ordered.First;

    public static LinkedListNode<KeyValuePair<K, V>>? Last => instance?.ordered.Last;

    /// <summary>The records in their order, of the table that is open when the walk begins.</summary>
    public static IEnumerable<V> Values => KeyValues.Select(static pair => pair.Value);

    public static IEnumerable<K> Keys => KeyValues.Select(static pair => pair.Key);

    public static IEnumerable<KeyValuePair<K, V>> KeyValues
    {
        get
        {
            if (instance is { } table)
                foreach (KeyValuePair<K, V> pair in table.ordered)
                    yield return pair;
        }
    }

    /// <summary>Opens the table anew with these rows.</summary>
    /// <param name="array">The rows; null for none.</param>
    /// <param name="getKey">Reads a row's key.</param>
    /// <param name="disposeTag">The group in <see cref="DisposeMap"/> that closes it.</param>
    public static void Open(V[]? array, GetKeyCallback getKey, string? disposeTag = null)
    {
        Close();
        instance = new(disposeTag ?? DefaultTag);
        AddArray(array, getKey);
        DisposeMap.AddObject(instance.disposeTag, instance);
    }

    public static void Close()
    {
        if (instance is null)
            return;
        DisposeMap.RemoveObject(instance.disposeTag, instance);
        instance = null;
    }

    public static void Clear()
    {
        instance?.map.Clear();
        instance?.ordered.Clear();
    }

    public static V? Find(K key) =>
        (instance ?? throw NotOpened($"Find({key})")).map.TryGetValue(key, out LinkedListNode<KeyValuePair<K, V>>? node) ? node.Value.Value : null;

    public static bool Contains(K key) => (instance ?? throw NotOpened($"Contains({key})")).map.ContainsKey(key);

    public static void Add(K key, V record)
    {
        Storage<K, V> table = instance ?? throw NotOpened($"Add({key}, {Json.Write(record, true)})");
        if (table.map.TryGetValue(key, out LinkedListNode<KeyValuePair<K, V>>? present))
            throw Failure($"Add({key}, {Json.Write(record, true)})", $"DUPLICATE:{present.Value.Key}, {Json.Write(present.Value.Value, true)}");
        table.map.Add(key, table.ordered.AddLast(KeyValuePair.Create(key, record)));
    }

    /// <summary>Adds rows at the end; one that fails is logged and does not stop the others.</summary>
    public static void AddArray(V[]? array, GetKeyCallback getKey)
    {
        string operation = $"AddArray({array}, {getKey})";
        if (instance is null)
            throw NotOpened(operation);
        for (int i = 0; i < array?.Length; i++)
        {
            try
            {
                Add(getKey(array[i]), array[i]);
            }
            catch (Exception fault)
            {
                DebugX.LogWarning($"{CLASSNAME}.{operation} FAILED: EXCEPTION, IDX:{i}");
                DebugX.LogError(fault);
            }
        }
    }

    public static bool Remove(K key)
    {
        Storage<K, V> table = instance ?? throw NotOpened($"Remove({key})");
        if (!table.map.Remove(key, out LinkedListNode<KeyValuePair<K, V>>? node))
            return false;
        table.ordered.Remove(node);
        return true;
    }

    public void Dispose()
    {
        if (instance == this)
            Close();
    }

    private static InvalidOperationException NotOpened(string operation) => Failure(operation, "NOT OPENED");

    private static InvalidOperationException Failure(string operation, string reason) => new($"{CLASSNAME}.{operation} FAILED: {reason}");
}
