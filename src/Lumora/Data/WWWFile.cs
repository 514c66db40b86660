namespace Ext.Kiln3D.Cdn;

/// <summary>Loads files of the content delivery through a cache in memory and on the disk. Nothing is delivered yet.</summary>
public static class WWWFile
{
    public static int Capacity { get; set; }

    public static int MemoryCapacity { get; set; }

    public static void Update() { }

    public static void RemoveUnusedRamCacheAll() { }

    public static void Terminate() { }

    public static class Location
    {
        /// <summary>The data version that came with the program.</summary>
        public static int BuiltInVersion { get; set; }
    }

    /// <summary>One file that can be loaded.</summary>
    public sealed class DownloadPath;

    /// <summary>What has come of a load.</summary>
    public sealed class Data
    {
        public bool IsDone => true;
    }

    /// <summary>The handle of one request.</summary>
    public sealed class Result
    {
        public Data Value { get; } = new();
    }
}
