namespace ReadWriteCsv;

/// <summary>Reads records of one line each: fields between commas, in double quotes where they hold a comma.</summary>
public sealed class CsvFileReader : StreamReader
{
    public CsvFileReader(Stream stream) : base(stream) { }

    public CsvFileReader(string fileName) : base(fileName) { }

    /// <summary>Reads the next line into the row; false at the end and at an empty line.</summary>
    public bool ReadRow(CsvRow row)
    {
        row.LineText = ReadLine();
        if (string.IsNullOrEmpty(row.LineText))
            return false;
        string line = row.LineText;
        row.Clear();
        int at = 0;
        while (true)
        {
            int end = at < line.Length && line[at] == '"' ? EndOfQuoted(line, at + 1) : at;
            row.Add(end > at
                ? line[(at + 1)..end].Replace("\"\"", "\"")
                : line[at..CommaFrom(line, at)]);
            at = CommaFrom(line, end) + 1;
            if (at > line.Length)
                return true;
        }
    }

    private static int CommaFrom(string line, int at) => line.IndexOf(',', at) is var comma and >= 0 ? comma : line.Length;

    private static int EndOfQuoted(string line, int at)
    {
        while (at < line.Length && (line[at] != '"' || (at + 1 < line.Length && line[at + 1] == '"')))
            at += line[at] == '"' ? 2 : 1;
        return at;
    }
}
