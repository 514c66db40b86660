/*
 * Sorts the keys in a SortedDictionary and gives each one a list of values. Add goes through the
 * indexer, which makes the list on first use, so enumeration yields pairs in key order and, within
 * a key, in list order.
 */
using System.Collections;

namespace Ext.Collection;

/// <summary>Keeps several values for each key, sorted by key.</summary>
public sealed class MultiSortedDictionary<Key, Value>(IComparer<Key>? comparer = null) : IEnumerable<KeyValuePair<Key, Value>> where Key : notnull
{
    private readonly SortedDictionary<Key, List<Value>> dict = new(comparer);

    /// <summary>The number of keys.</summary>
    public int Count => dict.Count;

    public IEnumerable<Key> Keys => dict.Keys;

    public IEnumerable<Value> Values => dict.Values.SelectMany(static list => list);

    public IEnumerable<KeyValuePair<Key, List<Value>>> Elements => dict;

    /// <summary>The key's own list; a new one for a new key.</summary>
    public List<Value> this[Key key]
    {
        // Even a plain read of an unknown key stores an empty list, which Count and ContainsKey
        // then report; call ContainsKey first to leave the dictionary unchanged.
        get
        {
            if (!dict.TryGetValue(key, out List<Value>? list))
                dict[key] = list = [];
            return list;
        }
    }

    public void Add(Key key, Value value) => this[key].Add(value);

    public bool Remove(Key key) => dict.Remove(key);

    public void Clear() => dict.Clear();

    public bool ContainsKey(Key key) => dict.ContainsKey(key);

    /// <summary>
    /// Only keys are indexed, so this walks the lists one value after another.
    /// </summary>
    public bool ContainsValue(Value value) => Values.Contains(value);

    public IEnumerator<KeyValuePair<Key, Value>> GetEnumerator() =>
        dict.SelectMany(static pair => pair.Value, static (pair, value) => KeyValuePair.Create(pair.Key, value)).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
