/*
 * Joins a row's fields with commas, leaves the finished line in the row's LineText and writes it
 * out.
 */
using System.Buffers;

namespace ReadWriteCsv;

/// <summary>Writes what <see cref="CsvFileReader"/> reads.</summary>
public sealed class CsvFileWriter : StreamWriter
{
    private static readonly SearchValues<char> CommaToken = SearchValues.Create("\",");

    public CsvFileWriter(Stream stream) : base(stream) { }

    public CsvFileWriter(string fileName) : base(fileName) { }

    public void WriteRow(CsvRow row)
    {
        // Quotes inside a quoted field are doubled: a"b becomes "a""b", while ab stays bare.
        row.LineText = string.Join(',', row.Select(static field => field.AsSpan().ContainsAny(CommaToken) ? $"\"{field.Replace("\"", "\"\"")}\"" : field));
        WriteLine(row.LineText);
    }
}
