namespace Ext.Kiln3D.Cdn;

/// <summary>Loads files of the content delivery through a cache in memory and on the disk. Nothing is delivered yet.</summary>
public static class WWWFile
{
    public static int Capacity { get; set; }

    public static int MemoryCapacity { get; set; }

    /// <summary>The cache in memory, with the references that each file has.</summary>
    public static PoolDictionary<string, Data>? RamCacheMap => null;

    public static void Update() { }

    public static void RemoveUnusedRamCacheAll() { }

    public static void Terminate() { }

    /// <summary>One place that a file can come from.</summary>
    public readonly record struct Location(string url, bool noSave = false)
    {
        /// <summary>The data version that came with the program.</summary>
        public static int BuiltInVersion { get; set; }

        public static Location[] CreateNet(string url, bool noSave = false) => [new(url, noSave)];

        /// <summary>Where the newest form of a cached file comes from. One without a version is not kept.</summary>
        public static Location[] CreateAuto(string filePath, string url, string? version) => CreateNet(url, noSave: version is null);
    }

    public enum TYPE
    {
        Bytes,
        Texture,
        Video,
    }

    public enum ORDER
    {
        Default,
        Foremost,
        Solo,
    }

    public delegate void OnResultCallback(Result result);

    /// <summary>Only see to it that the file lies on this machine.</summary>
    public const uint OPTION_SAVE_ONLY = 2;

    /// <summary>What was loaded goes with the last who uses it.</summary>
    public const uint OPTION_AUTO_DELETE = 16;

    /// <summary>Loads a file from wherever it is nearest. The callback hears of the end, which may come before this returns.</summary>
    public static Result LoadFrom_Ram_or_File_or_Location(TYPE type, string? ramKey, string? filePath, string? version, Location[]? locs, uint options, ORDER order, OnResultCallback? callback)
    {
        Result result = new();
        callback?.Invoke(result);
        return result;
    }

    /// <summary>The file that tells a file's version.</summary>
    public static string MakeVersionPath(string path) => path + ".ver";

    /// <summary>One file that can be loaded. Until files are delivered each lies among the built content.</summary>
    public sealed class DownloadPath(TYPE type, string url)
    {
        public TYPE Type => type;

        public string Url => url;

        /// <summary>Where the file lies on this machine; null for no path.</summary>
        public static string? GetFileInstalledUri(DownloadPath? path, bool isRootSlash) =>
            string.IsNullOrEmpty(path?.Url) ? null : MakeFileUri.Rebuild(Path.Combine(AppFolders.StreamingAssets, path.Url), isRootSlash);
    }

    public static bool DownloadPathExists(DownloadPath? path) =>
        !string.IsNullOrEmpty(path?.Url) && File.Exists(Path.Combine(AppFolders.StreamingAssets, path.Url));

    /// <summary>What has come of a load.</summary>
    public sealed class Data
    {
        public bool IsDone { get; internal set; } = true;

        public bool IsSucceed => Texture is not null;

        public Texture? Texture { get; internal set; }
    }

    /// <summary>The handle of one request.</summary>
    public sealed class Result
    {
        public Data Value { get; } = new();

        public void Cancel(bool isValueCancel) { }
    }
}
