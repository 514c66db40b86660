using System.Text;
using ReadWriteCsv;

namespace com.vexmoor.project.app.util;

/// <summary>Turns what the server and the built-in tables say into what the game works with.</summary>
public static class TypeUtility
{
    /// <summary>One column of a table, or the start or end of an array or object that holds the next ones.</summary>
    public readonly record struct CsvToJsonParseInfo(string? key, CsvToJsonParseInfo.TYPE type)
    {
        public enum TYPE
        {
            /// <summary>The cell is a JSON value: a number, true, false or null.</summary>
            Plain,

            /// <summary>The cell is the inside of a JSON string, escapes included.</summary>
            String,
            ArrayOpen,
            ArrayClose,
            ObjectOpen,
            ObjectClose,
        }
    }

    /// <summary>The window in which a record is current, moved by these seconds at its ends.</summary>
    public static Term ToTerm(this ITiming thiz, int clientStartOffsetSeconds, int clientEndOffsetSeconds) =>
        new(thiz.timeStartAt, thiz.timeEndAt, clientStartOffsetSeconds, clientEndOffsetSeconds);

    /// <summary>Makes an object of each record. One of which none can be made, because its time lies in no calendar, is logged and left out.</summary>
    public static List<Data> ToEach<Row, Data>(this IEnumerable<Row> rows, Func<Row, Data> make)
    {
        List<Data> made = [];
        foreach (Row row in rows)
            try
            {
                made.Add(make(row));
            }
            catch (ArgumentOutOfRangeException fault)
            {
                DebugX.LogError($"A record of {typeof(Row).Name} is left out: {fault.Message}");
            }
        return made;
    }

    /// <summary>
    /// Makes a JSON array of a CSV table: an object for each row, a member for each cell that is not empty. An empty
    /// line ends the table.
    /// </summary>
    /// <param name="thiz">The CSV text.</param>
    /// <param name="headers">What the cells are, from the left.</param>
    /// <param name="useIndent">Spread it over lines.</param>
    /// <param name="skipRows">Heading rows to pass over.</param>
    /// <param name="skipColumns">Cells at the start of each row to pass over.</param>
    public static string? CsvToJson(this string? thiz, CsvToJsonParseInfo[] headers, bool useIndent, int skipRows, int skipColumns)
    {
        if (thiz is null)
            return null;
        ArgumentNullException.ThrowIfNull(headers);
        JsonText json = new(thiz.Length, useIndent);
        json.Open('[');
        using CsvFileReader reader = new(thiz.ToStream());
        CsvRow row = [];
        while (reader.ReadRow(row))
            if (skipRows-- <= 0)
                AddRow(json, row, headers, skipColumns);
        json.Close(']');
        return json.ToString();
    }

    private static void AddRow(JsonText json, CsvRow row, CsvToJsonParseInfo[] headers, int column)
    {
        json.Open('{');
        foreach ((string? key, CsvToJsonParseInfo.TYPE type) in headers)
        {
            switch (type)
            {
                case CsvToJsonParseInfo.TYPE.Plain or CsvToJsonParseInfo.TYPE.String:
                    if (column >= row.Count)
                        throw new InvalidDataException($"Field count must match header count. row.Count:{row.Count}, dataColumn:{column}") { Data =
                            { ["row"] = row.LineText } };
                    string cell = row[column++];
                    if (cell.Length > 0)
                        json.Add(key, type == CsvToJsonParseInfo.TYPE.String ? $"\"{cell}\"" : cell);
                    break;
                case CsvToJsonParseInfo.TYPE.ArrayOpen:
                    json.Open('[', key);
                    break;
                case CsvToJsonParseInfo.TYPE.ObjectOpen:
                    json.Open('{', key);
                    break;
                case CsvToJsonParseInfo.TYPE.ArrayClose:
                    json.Close(']');
                    break;
                case CsvToJsonParseInfo.TYPE.ObjectClose:
                    json.Close('}');
                    break;
            }
        }
        json.Close('}');
    }

    /// <summary>Puts commas and line breaks between the pieces.</summary>
    private sealed class JsonText(int capacity, bool useIndent)
    {
        private readonly StringBuilder sb = new(capacity);
        private int indent;
        private bool isFirst = true;

        public void Add(string? key, string value)
        {
            if (!isFirst)
                sb.Append(',');
            isFirst = false;
            NextLine();
            if (!string.IsNullOrEmpty(key))
                sb.Append('"').Append(key).Append("\": ");
            sb.Append(value);
        }

        public void Open(char bracket, string? key = null)
        {
            Add(key, bracket.ToString());
            indent++;
            isFirst = true;
        }

        public void Close(char bracket)
        {
            indent--;
            NextLine();
            sb.Append(bracket);
            isFirst = false;
        }

        private void NextLine()
        {
            if (useIndent && sb.Length > 0)
                sb.Append('\n').AppendIndent(indent);
        }

        public override string ToString() => useIndent ? sb.Append('\n').ToString() : sb.ToString();
    }
}
