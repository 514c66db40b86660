namespace Lumora.Server;

/// <summary>Writes tables down and reads them back as the game does: one wrong row would cost it more than that row.</summary>
internal sealed class TableWriter(WorldDraft world) : DataTable.IUser<string>
{
    /// <exception cref="InvalidDataException">A row does not survive the way to the game, or two have one key.</exception>
    public string Use<K, V>(DataTable<K, V> table) where K : notnull where V : class
    {
        IReadOnlyList<V> rows = world.Rows<V>();
        if (rows.GroupBy(table.KeyOf).FirstOrDefault(static it => it.Count() > 1) is { } twice)
            throw new InvalidDataException($"{table.Name} has two rows with the code {twice.Key}");
        string text = Json.Write(rows);
        V[] read = Json.ReadRows<V>(text, static fault => throw new InvalidDataException(fault));
        return Json.Write(read) == text ? text : throw new InvalidDataException($"{table.Name} reads otherwise than it was written");
    }
}
