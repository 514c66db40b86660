namespace Lumora.Server;

/// <summary>Reads a table as the game does: one wrong row would cost it more than that row.</summary>
internal sealed class TableProof(string text) : DataTable.IUser<int>
{
    /// <summary>Gives the number of rows.</summary>
    /// <exception cref="InvalidDataException">A row does not survive the way to the game, or two have one key.</exception>
    public int Use<K, V>(DataTable<K, V> table) where K : notnull where V : class
    {
        V[] rows = Json.ReadRows<V>(text, static fault => throw new InvalidDataException(fault));
        if (rows.GroupBy(table.KeyOf).FirstOrDefault(static it => it.Count() > 1) is { } twice)
            throw new InvalidDataException($"{table.Name} has two rows with the code {twice.Key}");
        return Json.Write(rows) == text ? rows.Length : throw new InvalidDataException($"{table.Name} reads otherwise than it was written");
    }
}
