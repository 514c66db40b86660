using System.Globalization;

namespace Ext.Kiln3D.Cdn;

public static partial class WWWFile
{
    /// <summary>One place that a file can come from.</summary>
    /// <param name="url">Its address.</param>
    /// <param name="isLastVersion">It always has the newest version, so nobody asks for it.</param>
    /// <param name="noSave">What comes from here is not kept on this machine.</param>
    public readonly record struct Location(string url, bool isLastVersion = true, bool noSave = false)
    {
        /// <summary>A version of this and a number means the copy that ships with the program, if that is new enough.</summary>
        public const string BuiltInVersionPrefix = "b=";

        /// <summary>The data version that came with the program.</summary>
        public static int BuiltInVersion { get; set; }

        /// <summary>The same file in several places, of which only the last is sure to have the newest.</summary>
        public static Location[]? CreateSimple(IReadOnlyList<string>? urls) =>
            urls is { Count: > 0 } ? [.. urls.Select((url, i) => new Location(url, isLastVersion: i == urls.Count - 1))] : null;

        public static Location[] CreateBuiltIn(string url) => [new(url, noSave: true)];

        public static Location[] CreateNet(string url, bool noSave = false) => [new(url, noSave: noSave)];

        /// <summary>Where a cached file comes from: the program's own content or the network. One without a version is not kept.</summary>
        public static Location[] CreateAuto(string? filePath, string url, string? version) =>
            IsBuiltIn(version) ? CreateBuiltIn(KilnExtension.ToBuiltInUrl(filePath))
            : IsContent(url) ? CreateBuiltIn(MakeFileUri.Rebuild(Path.Combine(AppFolders.StreamingAssets, UriQuery.ExtractHeadText(url)!), isRootSlash: true))
            : CreateNet(url, noSave: version is null);

        /// <summary>An address without a scheme leads into the content that ships with the program.</summary>
        public static bool IsContent(string url) => url.Length > 0 && !MakeFileUri.IsUrl(url) && !long.TryParse(url, out _);

        public static bool IsBuiltIn(string? version)
        {
            if (version?.StartsWith(BuiltInVersionPrefix, StringComparison.Ordinal) != true)
                return false;
            if (int.TryParse(version.AsSpan(BuiltInVersionPrefix.Length), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number))
                return number <= BuiltInVersion;
            DebugX.LogWarning("WWWFILE_LOCATION_INVALID_BUILTIN_VERSION:{0}", version);
            return false;
        }

        public override string ToString() => url;
    }
}
