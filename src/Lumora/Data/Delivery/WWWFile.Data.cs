using System.Text;

namespace Ext.Kiln3D.Cdn;

public static partial class WWWFile
{
    /// <summary>What has come of a load; all who asked for the same address share it.</summary>
    public sealed class Data(TYPE type, string? filePath, Location[] locations, uint options)
    {
        private int connectionCount = 1;

        public TYPE Type => type;

        public string? FilePath => filePath;

        public Location[] Locations => locations;

        public uint Options => options;

        public bool IsDone { get; private set; }

        public bool IsSucceed { get; private set; }

        /// <summary>Tells a transfer to stop.</summary>
        public bool IsCanceled { get; internal set; }

        /// <summary>How many handles lead here.</summary>
        public int ConnectionCount => connectionCount;

        /// <summary>0 to 1, for loads that ask for it.</summary>
        public float Progress { get; internal set; }

        /// <summary>Why the load failed; both may be missing.</summary>
        public Exception? Except { get; private set; }

        public string? Error { get; private set; }

        /// <summary>The bytes or the texture.</summary>
        public object? Raw { get; private set; }

        /// <summary>Index of the place that delivered; -1 for the copy on this machine.</summary>
        public int SucceedLocation { get; private set; } = -1;

        /// <summary>Bytes of the copy on this machine, for loads that ask for it.</summary>
        public int FileSize { get; private set; }

        public bool IsLoaded => Raw is not null;

        public byte[]? Bytes => Raw as byte[];

        public Texture? Texture => Raw as Texture;

        public string? Ascii => Bytes is { } bytes ? Encoding.ASCII.GetString(bytes) : null;

        public string? Utf8 => Bytes is { } bytes ? Encoding.UTF8.GetString(bytes) : null;

        /// <summary>The address that delivered.</summary>
        public string? Url => SucceedLocation >= 0 ? locations[SucceedLocation].url : null;

        /// <summary>What it weighs in memory.</summary>
        public int MemorySize => Texture is { } texture ? texture.Pixels.Length : Bytes?.Length ?? 0;

        public bool HasOption(uint bit) => (options & bit) != 0;

        // Lost handles let go on a thread of their own.
        internal void __InternalConnect() => Interlocked.Increment(ref connectionCount);

        internal bool __InternalDisconnect() => Interlocked.Decrement(ref connectionCount) == 0;

        internal void __InternalComplete(object? raw, int succeedLocation, int fileSize)
        {
            (Raw, SucceedLocation, FileSize) = (raw, succeedLocation, fileSize);
            End(isSucceed: true);
        }

        internal void __InternalFailed(Exception? except, string? error)
        {
            (Raw, Except, Error) = (null, except, error);
            End(isSucceed: false);
        }

        private void End(bool isSucceed)
        {
            (IsDone, IsSucceed) = (true, isSucceed);
            if (HasOption(OPTION_PROGRESS))
                Progress = 1;
        }
    }
}
