using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;

namespace Lumora.Server;

/// <summary>The packed tables. Which content a version stood for is remembered, so that a version rises only with its table.</summary>
public sealed class TableShelf
{
    private sealed record Edition(int Version, string Content);

    /// <summary>Versions are the seconds since then: they rise even when the file that remembers them is lost.</summary>
    private static readonly DateTimeOffset FirstVersion = new(2026, 1, 1, 0, 0, 0, TimeSpan.Zero);

    private readonly Dictionary<string, string> rows = [];
    private readonly Dictionary<string, Edition> editions = [];
    private readonly ConcurrentDictionary<string, byte[]> packed = [];

    /// <param name="world">What the tables hold.</param>
    /// <param name="file">Where the versions are kept.</param>
    /// <param name="now">The time of whatever has changed.</param>
    /// <exception cref="InvalidDataException">A row does not survive the way to the game, or two have one key.</exception>
    public TableShelf(WorldDraft world, string file, DateTimeOffset now)
    {
        Dictionary<string, Edition> known = KeptFile.Read<string, Edition>(file);
        TableWriter writer = new(world);
        int version = (int)(now - FirstVersion).TotalSeconds;
        foreach (DataTable table in DataTables.All)
        {
            string text = table.Give(writer), content = Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(text)));
            // What was made while the clock was ahead would stay the newest until it is there again.
            Edition? before = known.GetValueOrDefault(table.Name) is { } last && last.Version - version < ServerTime.Day / 1000 ? last : null;
            rows[table.File] = text;
            if (before?.Content != content)
            {
                table.Give(new TableProof(text));
                before = new(Math.Max(version, (before?.Version ?? 0) + 1), content);
            }
            editions[table.Name] = before;
        }
        Version = editions.Values.Max(static it => it.Version);
        if (editions.Any(it => known.GetValueOrDefault(it.Key) != it.Value))
            KeptFile.Write(file, editions);
    }

    /// <summary>Of all tables together.</summary>
    public int Version { get; }

    public int VersionOf(string table) => editions[table].Version;

    /// <summary>A table as it travels; null for an unknown one.</summary>
    /// <param name="file">The short name of its file.</param>
    public byte[]? File(string file) => !rows.TryGetValue(file, out string? text) ? null : packed.GetOrAdd(file, _ =>
    {
        using Aes cipher = PayloadAes.Create(CipherMode.ECB, AppSettings.PayloadKey);
        using ICryptoTransform encryptor = cipher.CreateEncryptor();
        return TableFile.Pack(text, encryptor);
    });
}
