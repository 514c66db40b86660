namespace Lumora;

/// <summary>
/// The table of numbered addresses. Content rows name their files by such a number or by an address; both will do
/// wherever this class takes one.
/// </summary>
public abstract class URLsControl : Catalogue<long, URLs, URLsControl.Data>
{
    /// <summary>An address with what is known of its file.</summary>
    public sealed class Data(URLs model) : IEntry<URLs, Data>
    {
        public static Data Of(URLs row) => new(row);

        public string Url => model.url;

        public string Version => model.version;

        /// <summary>The file can be downloaded.</summary>
        public bool IsExist => model.isExist;

        /// <summary>In bytes.</summary>
        public long Size => model.isExist ? model.size : 0;
    }

    /// <summary>By address; the first row with it counts.</summary>
    public static Dictionary<string, Data> UrlMap { get; private set; } = [];

    public static new void Open()
    {
        Catalogue<long, URLs, Data>.Open();
        UrlMap = [];
        foreach (Data file in Map.Values)
            UrlMap.TryAdd(file.Url, file);
    }

    public static new void Close()
    {
        Catalogue<long, URLs, Data>.Close();
        UrlMap = [];
    }

    /// <summary>The address for a number, empty when it is unknown; any other text stays as it is.</summary>
    public static string? FindUrl(string? url) => long.TryParse(url, out long code) ? Find(code)?.Url ?? "" : url;

    /// <summary>The bytes of all these files together, each counted once; 0 for those of unknown size.</summary>
    public static long GetFileSize(IEnumerable<WWWFile.DownloadPath?> paths) => paths.Select(FindFile).OfType<Data>().Distinct().Sum(static file => file.Size);

    public static long GetFileSize(WWWFile.DownloadPath? path) => FindFile(path)?.Size ?? 0;

    public static WWWFile.Result LoadFrom_Location(WWWFile.TYPE type, WWWFile.Location[] locs, uint options, WWWFile.ORDER order,
        WWWFile.OnResultCallback? callback)
    {
        if (locs.Length > 0)
            locs = [locs[0] with { url = FindUrl(locs[0].url) ?? "" }, .. locs[1..]];
        return WWWFile.LoadFrom_Location(type, locs, options, order, callback);
    }

    /// <summary>Loads a file from this machine when it has that version, else from the first place that delivers.</summary>
    public static WWWFile.Result LoadFrom_File_or_Location(WWWFile.TYPE type, string? filePath, string? version, WWWFile.Location[]? locs, uint options,
        WWWFile.ORDER order, WWWFile.OnResultCallback? callback) =>
            LoadFrom_Ram_or_File_or_Location(type, null, filePath, version, locs, options, order, callback);

    /// <summary>As above, unless it is in memory already.</summary>
    public static WWWFile.Result LoadFrom_Ram_or_File_or_Location(WWWFile.TYPE type, string? ramKey, string? filePath, string? version,
        WWWFile.Location[]? locs,
        uint options, WWWFile.ORDER order, WWWFile.OnResultCallback? callback)
    {
        if (locs is [{ url: var url }, ..] && FindExisting(url) is { } file)
            (version, locs) = (file.Version, WWWFile.Location.CreateAuto(filePath, file.Url, file.Version));
        return WWWFile.Load(type, ramKey, filePath, version, locs, options, order, callback);
    }

    /// <inheritdoc cref="WWWManaged.SetCdnTexture"/>
    public static WWWFile.Result? SetCdnTexture(RawImage? target, WWWFile.DownloadPath? path, Texture? emptyTexture, Action<bool, Texture?>? handleResult,
        bool autoSize, bool autoEnabled, WWWManaged.OnPostProcess? processing) =>
        WWWManaged.SetCdnTexture(target, path, emptyTexture, handleResult, autoSize, autoEnabled, processing);

    /// <summary>Puts the address in the place of its number, for all who have this path.</summary>
    public static void Resolve(WWWFile.DownloadPath? path)
    {
        if (FindExisting(path?.Url) is { } file)
            path!.SetUrl(file.Url, file.Version);
    }

    private static Data? FindExisting(string? url) => long.TryParse(url, out long code) && Find(code) is { IsExist: true } file ? file : null;

    private static Data? FindFile(WWWFile.DownloadPath? path) => path is null ? null
        : long.TryParse(path.Url, out long code) ? Find(code)
        : UrlMap.GetValueOrDefault(path.Url);
}
