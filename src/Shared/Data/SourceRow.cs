using System.Globalization;

namespace Lumora;

/// <summary>One line of a source, read by the names of its columns. Every fault names file and line.</summary>
public sealed class SourceRow(string file, int line, string[] columns, string[] cells)
{
    public IEnumerable<string> Columns => columns;

    /// <summary>Empty for an empty cell and for a column that the source leaves out.</summary>
    public string Text(string column) => Array.IndexOf(columns, column) is var place && place >= 0 && place < cells.Length ? cells[place] : "";

    public bool Has(string column) => Text(column).Length > 0;

    public T Number<T>(string column) where T : struct, ISpanParsable<T> =>
        T.TryParse(Text(column), CultureInfo.InvariantCulture, out T number) ? number : throw Wrong(column, "no number that fits");

    /// <summary>As above, or this for an empty cell.</summary>
    public T Number<T>(string column, T otherwise) where T : struct, ISpanParsable<T> => Has(column) ? Number<T>(column) : otherwise;

    public T Choice<T>(string column) where T : struct, Enum =>
        Enum.TryParse(Text(column), ignoreCase: true, out T choice) && Enum.IsDefined(choice)
            ? choice : throw Wrong(column, $"none of {string.Join(", ", Enum.GetNames<T>())}");

    /// <summary>So much of something, such as "20 free_diamond" or, where there are several of a kind, "1 profile:18001".</summary>
    public Goods Goods(string column) => ToGoods(column, Text(column));

    /// <summary>As above, as many as there are, with "+" between them.</summary>
    public Goods[] AllGoods(string column) => Array.ConvertAll(Text(column).Split('+', StringSplitOptions.RemoveEmptyEntries), it => ToGoods(column, it));

    /// <summary>The cell as it is, which must be one of these.</summary>
    public string OneOf(string column, params string[] words) =>
        words.Contains(Text(column)) ? Text(column) : throw Wrong(column, $"none of {string.Join(", ", words)}");

    /// <summary>The words of a cell, which stand apart by blanks.</summary>
    public string[] Words(string column) => Text(column).Split(' ', StringSplitOptions.RemoveEmptyEntries);

    private Goods ToGoods(string column, string text) =>
        text.Split([' ', ':'], StringSplitOptions.RemoveEmptyEntries) is [var quantity, var name, .. var which]
            && int.TryParse(quantity, CultureInfo.InvariantCulture, out int count) && count > 0
            && Enum.TryParse(name, ignoreCase: true, out PaymentCategory kind) && Enum.IsDefined(kind)
            && int.TryParse(which is [var only] ? only : "0", CultureInfo.InvariantCulture, out int code)
            ? new(kind, count, code)
            : throw Wrong(column, "nothing such as \"20 free_diamond\"; kinds are called as in PaymentCategory");

    public SourceException Wrong(string column, string what) => Wrong($"{column} is \"{Text(column)}\", {what}");

    public SourceException Wrong(string message) => new(file, line, message);
}
