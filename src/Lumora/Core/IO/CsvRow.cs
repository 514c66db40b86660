namespace ReadWriteCsv;

/// <summary>The fields of one line, used again from line to line.</summary>
public sealed class CsvRow : List<string>
{
    /// <summary>The line as it stands in the file.</summary>
    public string? LineText { get; set; }
}
