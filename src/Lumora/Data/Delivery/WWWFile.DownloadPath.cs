namespace Ext.Kiln3D.Cdn;

public static partial class WWWFile
{
    /// <summary>A file that can be delivered: its address, and where this machine keeps it in which version.</summary>
    public sealed class DownloadPath
    {
        public enum STATUS
        {
            InvalidUrl = -1,
            Duplicated = -2,
            AlreadyExists = -3,
            None = 0,
            NotInstalled = 1,

            /// <summary>The file is that of another path.</summary>
            Linked = 2,
        }

        /// <summary>True for an address that can be downloaded from.</summary>
        public delegate bool UrlCheckerCallback(string? url);

        // Rows with the same address share the file of the first.
        private static readonly Dictionary<string, string> SharedUrlMap = [];

        /// <summary>A file that is not kept on this machine.</summary>
        public DownloadPath(TYPE type, string url) : this(type, url, null, null, false) { }

        /// <param name="type">What it is loaded as.</param>
        /// <param name="url">Its address, or the number of one in the table of addresses.</param>
        /// <param name="filePath">Where its copy lies on this machine.</param>
        /// <param name="version">The version that the copy must have; null for any.</param>
        /// <param name="shared">All paths with this address have one copy.</param>
        public DownloadPath(TYPE type, string url, string? filePath, string? version, bool shared)
        {
            (Type, Url, Version) = (type, url, version);
            Shared = shared && filePath is not null;
            IsLinked = Shared && !SharedUrlMap.TryAdd(url, filePath!);
            FilePath = IsLinked ? SharedUrlMap[url] : filePath;
            IsBuiltIn = Location.IsBuiltIn(version) || Location.IsContent(url);
            Locations = Location.CreateAuto(FilePath, url, version);
        }

        public TYPE Type { get; }

        public string Url { get; private set; }

        public string? FilePath { get; }

        public string? Version { get; private set; }

        /// <summary>False for a row that names no file.</summary>
        public bool HasAddress => !Url.StartsWith(AssetPathControl.Nowhere, StringComparison.Ordinal);

        /// <summary>It ships with the program.</summary>
        public bool IsBuiltIn { get; private set; }

        public bool Shared { get; }

        /// <summary>Its file is that of an earlier path with the same address.</summary>
        public bool IsLinked { get; }

        public Location[] Locations { get; private set; }

        internal static void ClearShared() => SharedUrlMap.Clear();

        /// <summary>Puts the address in the place of its number.</summary>
        public void SetUrl(string url, string? version)
        {
            (Url, Version) = (url, version);
            IsBuiltIn = Location.IsBuiltIn(version) || Location.IsContent(url);
            Locations = Location.CreateAuto(FilePath, url, version);
        }

        /// <summary>Where the file lies on this machine; null for no path.</summary>
        public static string? GetFileInstalledUri(DownloadPath? path, bool isRootSlash) => path switch
        {
            { IsBuiltIn: true } => path.Locations[0].url,
            { FilePath: { } file } => MakeFileUri.Rebuild(file, isRootSlash),
            _ => null,
        };

        /// <summary>What a bulk download has to do about this file.</summary>
        /// <param name="url">The address to judge.</param>
        /// <param name="urlChecker">Without it any address will do.</param>
        /// <param name="duplicationChecker">The files seen before; this one is added.</param>
        public STATUS CheckStatus(string? url, UrlCheckerCallback? urlChecker, HashSet<string>? duplicationChecker)
        {
            bool isInstalled = FileExists(FilePath, Version);
            if (IsLinked && isInstalled)
                return STATUS.Linked;
            if (urlChecker?.Invoke(url) == false)
                return STATUS.InvalidUrl;
            if (duplicationChecker?.Add($"{url}&{FilePath?.Replace('\\', '/').ToLowerInvariant()}") == false)
                return IsLinked ? STATUS.Linked : STATUS.Duplicated;
            return isInstalled ? STATUS.AlreadyExists : STATUS.NotInstalled;
        }

        public override string ToString() => $"{Url} -> {FilePath} ({Version}{(IsLinked ? ", linked" : "")}{(IsBuiltIn ? ", built in" : "")})";
    }
}
