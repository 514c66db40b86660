using ReadWriteCsv;

namespace Lumora.Studio;

/// <summary>The tables of "assets/world". Their first line names the columns; "#" begins one for people.</summary>
public static class WorldTable
{
    /// <returns>The cells of each row by their columns.</returns>
    public static IEnumerable<Dictionary<string, string>> Rows(string file)
    {
        string[][] lines = [.. File.ReadLines(file).Where(static line => !line.StartsWith('#')).Select(Cells)];
        return lines.Skip(1).Select(cells => lines[0].Zip(cells).ToDictionary());
    }

    private static string[] Cells(string line)
    {
        CsvRow cells = [];
        cells.Read(line);
        return [.. cells];
    }
}
