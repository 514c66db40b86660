using ReadWriteCsv;

namespace Lumora;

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
        int number = 0;
        foreach (string line in File.ReadLines(file))
        {
            if (++number <= notes || line.Length == 0 || line[0] == '#')
                continue;
            cells.Read(line);
            if (columns is null)
            {
                columns = [.. cells];
                if (Array.Find(columns, name => Array.IndexOf(columns, name) != Array.LastIndexOf(columns, name)) is { } twice)
                    throw new SourceException(file, number, $"two columns are called {twice}");
                continue;
            }
            if (cells.Count > columns.Length)
                throw new SourceException(file, number,
                    $"there are {cells.Count} cells for {columns.Length} columns; a cell with a comma stands in double quotes");
            rows.Add(new(file, number, columns, [.. cells.ConvertAll(static cell => cell.Trim())]));
        }
        return rows;
    }
}
