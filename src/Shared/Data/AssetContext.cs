namespace Lumora;

/// <summary>The data manifest: where the server keeps each table, and in which version.</summary>
public sealed class AssetContext
{
    /// <summary>The entry that names no table but the place of all delivered files.</summary>
    public const string CdnAddress = "CdnAddress";

    /// <param name="file">An address.</param>
    /// <param name="version">Rises with every change of the file.</param>
    public sealed record Context(string file, int version);

    /// <summary>Rises with every change of a table.</summary>
    public int version;

    /// <summary>By the names of the tables, in the order in which they are opened.</summary>
    public Dictionary<string, Context>? context;

    public override string ToString() => Json.Write(this, isIndented: true);
}
