using System.Collections;
using System.Collections.Concurrent;

namespace Ext.Collection;

/// <summary>
/// Keeps shared values by key. An entry in use is committed; when its last user lets go it is only released, and a
/// later user takes it back. Released entries are dropped, oldest first, when the limits leave no room for a new one.
/// </summary>
public class PoolDictionary<TKey, TValue> : IEnumerable<PoolDictionary<TKey, TValue>.RefData> where TKey : notnull
{
    public enum FLAG
    {
        Null,
        Committed,
        Uncommitted,
    }

    /// <summary>One entry, shared by the dictionary and the handles that hold it.</summary>
    public sealed class RefData
    {
        internal RefData(TKey key, TValue value, int weight)
        {
            Key = key;
            Value = value;
            Weight = Math.Max(0, weight);
            Node = new(this);
        }

        public TKey Key { get; }

        public TValue Value { get; }

        public int Weight { get; internal set; }

        public int RefCount { get; internal set; }

        /// <summary>How often the entry was committed anew; references of an earlier time no longer count.</summary>
        public int ForegroundGeneration { get; internal set; }

        // Its place among the released entries, made once so that releasing allocates nothing.
        internal LinkedListNode<RefData> Node { get; }
    }

    private readonly Dictionary<TKey, RefData> foreground = [];
    private readonly LinkedList<RefData> background = new();
    private readonly ConcurrentQueue<(RefData Entry, int Generation)> garbage = new();

    /// <param name="capacity">The most entries to keep, unless more are in use.</param>
    /// <param name="weightCapacity">The total weight has to stay below it; 0 for no limit.</param>
    public PoolDictionary(int capacity, int weightCapacity) => Initialize(capacity, weightCapacity);

    public int Capacity { get; private set; }

    public int WeightCapacity { get; private set; }

    public int WeightCurrent { get; private set; }

    public int Count => CommitCount + UncommitCount;

    public int CommitCount => foreground.Count;

    public int UncommitCount => background.Count;

    /// <summary>Starts again, empty.</summary>
    public void Initialize(int capacity, int weightCapacity)
    {
        Purge();
        Capacity = capacity;
        WeightCapacity = weightCapacity;
    }

    public FLAG QueryState(TKey key) => TryGetValue(key, out _);

    public bool Contains(TKey key) => QueryState(key) != FLAG.Null;

    public bool IsCommitted(TKey key) => QueryState(key) == FLAG.Committed;

    public bool IsUncommitted(TKey key) => QueryState(key) == FLAG.Uncommitted;

    public int GetReferenceCount(TKey key) => TryGetValue(key, out RefData? entry) == FLAG.Null ? -1 : entry!.RefCount;

    protected FLAG TryGetValue(TKey key, out RefData? refData)
    {
        if (foreground.TryGetValue(key, out refData))
            return FLAG.Committed;
        for (LinkedListNode<RefData>? node = background.First; node is not null; node = node.Next)
        {
            if (!EqualityComparer<TKey>.Default.Equals(node.Value.Key, key))
                continue;
            refData = node.Value;
            return FLAG.Uncommitted;
        }
        return FLAG.Null;
    }

    /// <summary>Adds an entry, with one reference to it unless <paramref name="isCommit"/> is false.</summary>
    public RefData Add(TKey key, TValue value, int weight, bool isCommit = true)
    {
        CheckWeight(weight, null);
        RefData entry = new(key, value, weight);
        if (isCommit)
        {
            foreground.Add(key, entry);
            entry.RefCount = entry.ForegroundGeneration = 1;
        }
        else
            background.AddFirst(entry.Node);
        WeightCurrent += entry.Weight;
        return entry;
    }

    /// <summary>Takes a reference to an entry; null when there is none.</summary>
    public RefData? Commit(TKey key)
    {
        FLAG state = TryGetValue(key, out RefData? entry);
        if (state == FLAG.Null)
            return null;
        entry!.RefCount++;
        if (state == FLAG.Uncommitted)
        {
            entry.ForegroundGeneration++;
            background.Remove(entry.Node);
            foreground.Add(key, entry);
        }
        return entry;
    }

    /// <summary>Gives a reference back, or all of them with <paramref name="force"/>.</summary>
    public bool Decommit(TKey key, bool force = false) => foreground.TryGetValue(key, out RefData? entry) && Release(entry, entry.ForegroundGeneration, force);

    /// <summary>Gives a reference of that time back.</summary>
    public bool DecommitWithGeneration(TKey key, int foregroundGeneration) =>
        foreground.TryGetValue(key, out RefData? entry) && Release(entry, foregroundGeneration);

    /// <summary>
    /// Gives back a reference to this very entry. Another one may stand under its key by now, or the entry may have
    /// been taken from its users and be in other hands: those references are not ours to give.
    /// </summary>
    internal bool Release(RefData entry, int generation, bool force = false)
    {
        if (!foreground.TryGetValue(entry.Key, out RefData? present) || present != entry || entry.ForegroundGeneration != generation)
            return false;
        entry.RefCount = force ? 0 : Math.Max(0, entry.RefCount - 1);
        if (entry.RefCount == 0)
        {
            foreground.Remove(entry.Key);
            background.AddFirst(entry.Node);
        }
        return true;
    }

    public void DecommitForceAll()
    {
        foreach (RefData entry in foreground.Values)
        {
            entry.RefCount = 0;
            background.AddFirst(entry.Node);
        }
        foreground.Clear();
    }

    /// <summary>Changes an entry's weight, once its content is known; released entries make room.</summary>
    public bool ModifyWeight(TKey key, int weight)
    {
        if (TryGetValue(key, out RefData? entry) == FLAG.Null)
            return false;
        Lighten(entry!);
        entry!.Weight = Math.Max(0, weight);
        if (entry.Weight > 0)
            CheckWeight(entry.Weight, entry);
        WeightCurrent += entry.Weight;
        return true;
    }

    public bool Remove(TKey key)
    {
        FLAG state = TryGetValue(key, out RefData? entry);
        if (state == FLAG.Null)
            return false;
        if (state == FLAG.Committed)
            foreground.Remove(key);
        else
            background.Remove(entry!.Node);
        entry!.RefCount = 0;
        Lighten(entry);
        return true;
    }

    /// <summary>Removes this very entry; another one that has taken its key stays.</summary>
    internal bool Remove(RefData entry) => TryGetValue(entry.Key, out RefData? present) != FLAG.Null && present == entry && Remove(entry.Key);

    public void RemoveUnusedAll()
    {
        while (background.Last is { } node)
            Drop(node);
    }

    public void Purge()
    {
        foreach (RefData entry in foreground.Values)
            entry.RefCount = 0;
        foreground.Clear();
        background.Clear();
        WeightCurrent = 0;
    }

    /// <summary>Applies what lost handles gave back; the owner calls it on the main thread.</summary>
    public void UpdateGarbages()
    {
        while (garbage.TryDequeue(out (RefData Entry, int Generation) item))
            Release(item.Entry, item.Generation);
    }

    /// <summary>Notes a reference to be given back; callable from any thread.</summary>
    public void __InternalAddGarbage(RefData entry, int foregroundGeneration) => garbage.Enqueue((entry, foregroundGeneration));

    public void __InternalClearGarbages() => garbage.Clear();

    /// <summary>Drops released entries, oldest first, until the weight fits; an error when nothing can be dropped for a new entry.</summary>
    protected void CheckWeight(int weight, RefData? modify)
    {
        if (Fits(weight))
            return;
        if (background.Count == 0 && modify is null && foreground.Count > 0)
            throw new InvalidOperationException("PoolDictionary Error: overflow");
        LinkedListNode<RefData>? node = background.Last;
        while (node is not null && !Fits(weight))
        {
            LinkedListNode<RefData>? newer = node.Previous;
            if (node.Value != modify)
                Drop(node);
            node = newer;
        }
    }

    private bool Fits(int weight) => Count < Capacity && (weight < 1 || WeightCapacity < 1 || (long)WeightCurrent + weight < WeightCapacity);

    private void Drop(LinkedListNode<RefData> node)
    {
        Lighten(node.Value);
        background.Remove(node);
    }

    private void Lighten(RefData entry) => WeightCurrent = Math.Max(0, WeightCurrent - entry.Weight);

    /// <summary>The committed entries, then the released ones, newest first.</summary>
    public IEnumerator<RefData> GetEnumerator() => foreground.Values.Concat(background).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
