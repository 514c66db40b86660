namespace ReadWriteCsv;

/// <summary>Reads records of one line each.</summary>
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
        row.Read(row.LineText);
        return true;
    }
}
