namespace ReadWriteCsv;

/// <summary>The fields of one line, used again from line to line: between commas, in double quotes where they hold a comma.</summary>
public sealed class CsvRow : List<string>
{
    /// <summary>The line as it stands in the file.</summary>
    public string? LineText { get; set; }

    /// <summary>Takes the fields of this line.</summary>
    public void Read(string line)
    {
        LineText = line;
        Clear();
        int at = 0;
        do
        {
            int end = at < line.Length && line[at] == '"' ? EndOfQuoted(line, at + 1) : at;
            Add(end > at
                ? line[(at + 1)..end].Replace("\"\"", "\"")
                : line[at..CommaFrom(line, at)]);
            at = CommaFrom(line, end) + 1;
        }
        while (at <= line.Length);
    }

    private static int CommaFrom(string line, int at) => line.IndexOf(',', at) is var comma and >= 0 ? comma : line.Length;

    private static int EndOfQuoted(string line, int at)
    {
        while (at < line.Length && (line[at] != '"' || (at + 1 < line.Length && line[at + 1] == '"')))
            at += line[at] == '"' ? 2 : 1;
        return at;
    }
}
