namespace Ext.Kiln3D.Cdn;

/// <summary>
/// Loads every file of the content delivery: from memory, else from this machine when its copy has the wanted version,
/// else from the first place that delivers. What several ask for is loaded once.
/// </summary>
public static partial class WWWFile
{
    public enum TYPE
    {
        /// <summary>For what has to be in memory already.</summary>
        Ignore = -1,
        Bytes,
        Texture,

        /// <summary>Only kept on this machine: whoever plays a movie reads its file.</summary>
        Video,

        /// <summary>The bytes of the file, which lies on this machine with its last byte first.</summary>
        ReverseVideo,

        /// <summary>A picture whose file lies on this machine with its last byte first.</summary>
        ReverseTexture,
    }

    public enum ORDER
    {
        /// <summary>After all others.</summary>
        Default,

        /// <summary>Before all others.</summary>
        Foremost,

        /// <summary>At once, however many are under way.</summary>
        Solo,
    }

    /// <summary>Hears of the end of a load, good or bad.</summary>
    public delegate void OnResultCallback(Result result);

    /// <summary>Fails at once unless it is in memory.</summary>
    public const uint OPTION_RAM_ONLY = 1;

    /// <summary>Only see to it that the file lies on this machine.</summary>
    public const uint OPTION_SAVE_ONLY = 2;

    /// <summary>A note of the caller's: nothing here depends on it.</summary>
    public const uint OPTION_AUTO_DELETE = 16;

    /// <summary>Keeps <see cref="Data.Progress"/> up to date.</summary>
    public const uint OPTION_PROGRESS = 32;

    public const uint OPTION_GET_FILE_SIZE = 64;

    private const int FirstCapacity = 256, FirstMemoryCapacity = 1 << 25;

    private static readonly List<(Result Result, OnResultCallback Callback)> Waits = [];
    private static LoadQueue queue = new();

    /// <summary>How many files the memory may hold; counts for the next cache that is made.</summary>
    public static int Capacity { get; set; } = FirstCapacity;

    /// <summary>How many bytes they may have together.</summary>
    public static int MemoryCapacity { get; set; } = FirstMemoryCapacity;

    /// <summary>What is in memory, by address; made when it is first needed.</summary>
    public static PoolDictionary<string, Data>? RamCacheMap { get; private set; }

    /// <summary>Starts a load, or joins the one that another caller has started. The callback may run before this returns.</summary>
    /// <param name="type">What to make of the file.</param>
    /// <param name="ramKey">Its name in memory, which is its address; null keeps it out of there.</param>
    /// <param name="filePath">Where its copy lies on this machine, if it may have one.</param>
    /// <param name="version">The version that the copy must have; null for any.</param>
    /// <param name="locs">Where else it may come from, in this order.</param>
    /// <param name="options">Any of the option bits.</param>
    /// <param name="order">Its place among the loads that wait.</param>
    /// <param name="callback">Hears of the end unless the handle was cancelled.</param>
    public static Result Load(TYPE type, string? ramKey, string? filePath, string? version, Location[]? locs, uint options, ORDER order,
        OnResultCallback? callback)
    {
        Result result = new();
        if (ramKey is not null && result.Commit(ramKey, RamCacheMap ??= new(Capacity, MemoryCapacity)))
        {
            result.Value.__InternalConnect();
            if (result.Value.IsDone)
                Tell(result, callback);
            else if (callback is not null)
                Waits.Add((result, callback));
            return result;
        }
        // A memory full of files in use takes no more: this one stays with its handle alone.
        bool hasRoom = ramKey is not null && RamCacheMap!.CommitCount < RamCacheMap.Capacity;
        result.Open(ramKey ?? "", new(type, filePath, locs ?? [], options), 0, hasRoom ? RamCacheMap : null);
        LoadInfo load = new(result, version, callback);
        if (result.Value.HasOption(OPTION_RAM_ONLY))
            load.Fail(new KeyNotFoundException("WWWFILE_RAMCACHE_NOT_FOUND"), null);
        else
            queue.Add(load, order);
        return result;
    }

    public static Result LoadFrom_Location(TYPE type, Location[]? locs, uint options, ORDER order, OnResultCallback? callback) =>
        Load(type, null, null, null, locs, options, order, callback);

    public static Result LoadFrom_File(TYPE type, string? filePath, string? version, uint options, ORDER order, OnResultCallback? callback) =>
        Load(type, null, filePath, version, null, options, order, callback);

    public static Result LoadFrom_File_or_Location(TYPE type, string? filePath, string? version, Location[]? locs, uint options, ORDER order,
        OnResultCallback? callback) =>
        Load(type, null, filePath, version, locs, options, order, callback);

    public static Result LoadFrom_Ram(string ramKey, OnResultCallback? callback) =>
        Load(TYPE.Ignore, ramKey, null, null, null, OPTION_RAM_ONLY, ORDER.Default, callback);

    public static Result LoadFrom_Ram_or_File(TYPE type, string? ramKey, string? filePath, string? version, uint options, ORDER order,
        OnResultCallback? callback) =>
        Load(type, ramKey, filePath, version, null, options, order, callback);

    public static Result LoadFrom_Ram_or_Location(TYPE type, string? ramKey, Location[]? locs, uint options, ORDER order, OnResultCallback? callback) =>
        Load(type, ramKey, null, null, locs, options, order, callback);

    public static Result LoadFrom_Ram_or_File_or_Location(TYPE type, string? ramKey, string? filePath, string? version, Location[]? locs, uint options,
        ORDER order, OnResultCallback? callback) =>
        Load(type, ramKey, filePath, version, locs, options, order, callback);

    /// <summary>Once a frame: tells those who joined a load of its end, and takes back what lost handles held.</summary>
    public static void Update()
    {
        for (int i = 0; i < Waits.Count;)
        {
            (Result result, OnResultCallback callback) = Waits[i];
            if (!result.Value.IsDone)
            {
                i++;
                continue;
            }
            // Callbacks may start other loads, or stop them all.
            Waits.RemoveAt(i);
            Tell(result, callback);
        }
        RamCacheMap?.UpdateGarbages();
    }

    /// <summary>Loads that wait and loads that are under way.</summary>
    public static int GetLoadWaitCount() => queue.Count;

    /// <summary>Gives up every load. Nobody hears of them; transfers under way end unseen.</summary>
    public static void StopTasks()
    {
        LoadQueue stopped = queue;
        queue = new();
        stopped.Stop();
        foreach ((Result result, _) in Waits)
            result.Cancel(isValueCancel: false);
        Waits.Clear();
    }

    public static void Clear()
    {
        StopTasks();
        RemoveUnusedRamCacheAll();
    }

    /// <summary>Back to the state before the first load.</summary>
    public static void Terminate()
    {
        StopTasks();
        RemoveRamCacheAll();
        DownloadPath.ClearShared();
        (Capacity, MemoryCapacity) = (FirstCapacity, FirstMemoryCapacity);
    }

    /// <summary>How many hold the file in memory; -1 when it is not there.</summary>
    public static int GetRamCacheRefCount(string key) => RamCacheMap?.GetReferenceCount(key) ?? -1;

    public static bool RemoveRamCache(string key) => RamCacheMap?.Remove(key) ?? false;

    public static void RemoveRamCacheAll()
    {
        RamCacheMap?.Purge();
        RamCacheMap = null;
    }

    /// <summary>Forgets what nobody holds.</summary>
    public static void RemoveUnusedRamCacheAll() => RamCacheMap?.RemoveUnusedAll();

    /// <summary>A fault of the one who hears it must not keep others from hearing, or loads from going on.</summary>
    private static void Tell(Result result, OnResultCallback? callback)
    {
        if (!result.IsNotCanceled)
            return;
        try
        {
            callback?.Invoke(result);
        }
        catch (Exception fault)
        {
            Log.Error($"After loading {result.Key}", fault);
        }
    }
}
