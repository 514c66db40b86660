namespace Lumora.Server;

/// <summary>The tables whose rows are written down as they are: assets/world/tables has one source for each, called after the record.</summary>
public sealed class RecordTables(WorldDraft world) : DataTable.IUser<int>
{
    private const string Place = "tables";

    /// <exception cref="InvalidDataException">A source is called after no table.</exception>
    public static void Make(WorldDraft world)
    {
        RecordTables maker = new(world);
        HashSet<string> sources = [.. Directory.GetFiles(Path.Combine(SourceTable.Folder, Place), "*.csv")
            .Select(static it => Path.GetFileNameWithoutExtension(it)!)];
        foreach (DataTable table in DataTables.All)
            if (sources.Remove(table.Name))
                table.Give(maker);
        if (sources.Count > 0)
            throw new InvalidDataException($"assets/world/{Place} has {string.Join(", ", sources)}, but the game has no such table");
    }

    /// <summary>Gives the number of rows.</summary>
    public int Use<K, V>(DataTable<K, V> table) where K : notnull where V : class
    {
        // Missions of the day and week take turns: the server alone has to know since when.
        bool isInTurn = typeof(V) == typeof(MissionData);
        RecordReader<V> reader = new(world, except: isInTurn ? "from" : null);
        List<SourceRow> sources = SourceTable.Read($"{Place}/{table.Name}");
        V[] rows = [.. sources.Select(reader.Read)];
        if (isInTurn)
            foreach ((V row, SourceRow source) in rows.Zip(sources))
                world.Date(row, source);
        world.Add(rows);
        return rows.Length;
    }
}
