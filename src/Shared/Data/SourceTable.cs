using System.Globalization;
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
    public static List<SourceRow> Read(string name) => ReadFile(FileOf(name), 0);

    /// <summary>The same by what stands in a column.</summary>
    /// <exception cref="SourceException">It is nothing that fits, or stands there twice.</exception>
    public static Dictionary<T, SourceRow> ReadBy<T>(string name, string column) where T : ISpanParsable<T>
    {
        Dictionary<T, SourceRow> rows = [];
        foreach (SourceRow row in Read(name))
            if (!T.TryParse(row.Text(column), CultureInfo.InvariantCulture, out T? key))
                throw row.Wrong(column, "nothing that fits");
            else if (!rows.TryAdd(key, row))
                throw row.Wrong(column, "as in a line above");
        return rows;
    }

    /// <summary>For a line that a source needs and does not have.</summary>
    public static SourceException Lacks(string name, string column, string text) => new(FileOf(name), 1, $"no line has the {column} \"{text}\"");

    /// <summary>A table of the game itself, below "assets/data". Its first two lines are for people.</summary>
    public static List<SourceRow> ReadData(string name) => ReadFile(Path.Combine(AppFolders.Assets, "data", name + ".csv"), 2);

    private static string FileOf(string name) => Path.Combine(Folder, name + ".csv");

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
