using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;

namespace Lumora.Server;

/// <summary>
/// Numbers the addresses that the tables name, so that they stand in one table alone. A number follows from the picture's path: games and letters keep it
/// for longer than a day.
/// </summary>
/// <param name="url">Where pictures are served; ends with a slash.</param>
public sealed class AddressBook(string url)
{
    /// <summary>Of a picture's address, before its version.</summary>
    public const string Ending = ".png";

    /// <summary>Ends the address of a file that ships with the game.</summary>
    public const string Shipped = "?b=0";

    /// <summary>All readers of JSON know so many bits of a number.</summary>
    private const int Bits = 52;

    private readonly Dictionary<string, URLs> addresses = [];

    public IEnumerable<URLs> Rows => addresses.Values;

    /// <summary>What the addresses show.</summary>
    public IEnumerable<string> Pictures => addresses.Keys;

    /// <summary>The number of a drawn picture, as tables write it.</summary>
    /// <param name="path">As <see cref="PictureBook"/> takes it, without the file's ending.</param>
    public string Picture(string path)
    {
        if (!addresses.TryGetValue(path, out URLs? row))
        {
            long number = (long)(BinaryPrimitives.ReadUInt64BigEndian(SHA256.HashData(Encoding.UTF8.GetBytes(path))) >> (64 - Bits));
            // A line that gets another picture asks for another version: its copy on the player's machine is named after the line.
            string version = $"v={PictureBook.Version}-{number}";
            // Nobody is asked about pictures from this machine, so they have no size.
            addresses[path] = row = new() { code64 = number, url = PictureBook.ShippedUrl(path) ?? ToUrl(path, version), version = version, isExist = true };
        }
        return row.code64.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>The same for a list that has a picture for each language.</summary>
    public string[] InAllLanguages(string path) => [.. Enumerable.Repeat(Picture(path), Enum.GetValues<Language>().Length)];

    private string ToUrl(string path, string version) => $"{url}{string.Join('/', path.Split('/').Select(Uri.EscapeDataString))}{Ending}?{version}";
}
