using ReadWriteCsv;

namespace Lumora.Server;

/// <summary>
/// A source below "assets/world": a table with commas between its cells. The first line names the columns; empty lines
/// and those that begin with "#" are for people.
/// </summary>
public static class SourceTable
{
    public static string Folder => Path.Combine(AppFolders.Assets, "world");

    /// <param name="name">"groups" for the file assets/world/groups.csv.</param>
    /// <exception cref="SourceException">A line has more cells than there are columns, or two columns have one name.</exception>
    public static List<SourceRow> Read(string name) => ReadFile(Path.Combine(Folder, name + ".csv"), 0);

    /// <summary>A table of the game itself, below "assets/data". Its first two lines are for people.</summary>
    public static List<SourceRow> ReadData(string name) => ReadFile(Path.Combine(AppFolders.Assets, "data", name + ".csv"), 2);

    private static List<SourceRow> ReadFile(string file, int notes)
    {
        List<SourceRow> rows = [];
        string[]? columns = null;
        CsvRow cells = [];
        foreach ((int index, string line) in File.ReadLines(file).Index())
        {
            if (index < notes || line.Length == 0 || line[0] == '#')
                continue;
            cells.Read(line);
            if (columns is null)
            {
                columns = [.. cells];
                if (columns.GroupBy(static it => it).FirstOrDefault(static it => it.Count() > 1) is { } twice)
                    throw new SourceException(file, index + 1, $"two columns are called {twice.Key}");
                continue;
            }
            if (cells.Count > columns.Length)
                throw new SourceException(file, index + 1, $"there are {cells.Count} cells for {columns.Length} columns; a cell with a comma stands in double quotes");
            rows.Add(new(file, index + 1, columns.Zip(cells).ToDictionary(static it => it.First, static it => it.Second.Trim())));
        }
        return rows;
    }
}
