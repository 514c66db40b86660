namespace Ext.Collection;

/// <summary>
/// Holds one reference to an entry of a <see cref="PoolDictionary{TKey, TValue}"/> and gives it back when closed.
/// One that gets lost without being closed is noticed by the garbage collector and gives it back later.
/// </summary>
public class PoolDictionaryAutoObj<TKey, TValue> where TKey : notnull
{
    private PoolDictionary<TKey, TValue>.RefData? entry;
    private int generation;

    ~PoolDictionaryAutoObj()
    {
        if (Dictionary is { } dictionary && entry is { } held)
            dictionary.__InternalAddGarbage(held, generation);
    }

    public PoolDictionary<TKey, TValue>? Dictionary { get; private set; }

    public TKey? Key => entry is null ? default : entry.Key;

    public TValue? Value => entry is null ? default : entry.Value;

    /// <summary>-1 when it holds nothing.</summary>
    public int Generation => entry?.ForegroundGeneration ?? -1;

    /// <summary>-2 when it holds nothing of a dictionary.</summary>
    public int RefCount => Dictionary?.GetReferenceCount(entry!.Key) ?? -2;

    /// <summary>Adds an entry to the dictionary and holds it.</summary>
    public void Open(TKey key, TValue value, int weight, PoolDictionary<TKey, TValue>? dictionary)
    {
        Close();
        if (dictionary is null)
            ForceSet(key, value, weight);
        else
            Hold(dictionary.Add(key, value, weight), dictionary);
    }

    /// <summary>Holds a value of its own that belongs to no dictionary.</summary>
    public void ForceSet(TKey key, TValue value, int weight)
    {
        Close();
        entry = new(key, value, weight);
    }

    /// <summary>Takes a reference to an entry that is there already.</summary>
    public bool Commit(TKey key, PoolDictionary<TKey, TValue> dictionary)
    {
        Close();
        if (dictionary.Commit(key) is not { } found)
            return false;
        Hold(found, dictionary);
        return true;
    }

    public void Close()
    {
        if (Dictionary is { } dictionary)
            dictionary.Release(entry!, generation);
        Dictionary = null;
        entry = null;
    }

    /// <summary>Takes the entry out of its dictionary, whoever else holds it.</summary>
    protected void Remove() => Dictionary?.Remove(entry!);

    public virtual bool ModifyWeight(int weight) => Dictionary?.ModifyWeight(entry!.Key, weight) ?? false;

    private void Hold(PoolDictionary<TKey, TValue>.RefData taken, PoolDictionary<TKey, TValue> dictionary)
    {
        entry = taken;
        generation = taken.ForegroundGeneration;
        Dictionary = dictionary;
    }
}
