namespace Lumora.Server;

/// <summary>Numbers the addresses that the tables name, so that they stand in one table alone.</summary>
/// <param name="url">Where pictures are served; ends with a slash.</param>
public sealed class AddressBook(string url)
{
    /// <summary>Of a picture's address, before its version.</summary>
    public const string Ending = ".png";

    /// <summary>Ends the address of a file that ships with the game.</summary>
    public const string Shipped = "?b=0";

    private const string Version = "v=" + PictureBook.Version;

    private readonly Dictionary<string, URLs> addresses = [];

    public IEnumerable<URLs> Rows => addresses.Values;

    /// <summary>What the addresses show.</summary>
    public IEnumerable<string> Pictures => addresses.Keys;

    /// <summary>The number of a drawn picture, as tables write it.</summary>
    /// <param name="path">As <see cref="PictureBook"/> takes it, without the file's ending.</param>
    public string Picture(string path)
    {
        if (!addresses.TryGetValue(path, out URLs? row))
            // Nobody is asked about pictures from this machine, so they have no size.
            addresses[path] = row = new()
            {
                code64 = addresses.Count + 1,
                url = PictureBook.ShippedUrl(path) ?? ToUrl(path),
                version = Version,
                isExist = true,
            };
        return row.code64.ToString(CultureInfo.InvariantCulture);
    }

    private string ToUrl(string path) => $"{url}{string.Join('/', path.Split('/').Select(Uri.EscapeDataString))}{Ending}?{Version}";
}
