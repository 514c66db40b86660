/*
 * Fills objects from source lines by reflection. FindMembers lists once for each Row type which
 * columns it has and how to set them; Read walks through the columns of a line, and Convert makes
 * the value that the member's type asks for. Convert goes through the types in a fixed order,
 * because the special meanings of a cell must be tried before the plain conversion. Cells that do
 * not fit become the exception that the source makes for that column.
 */
using System.Reflection;
using System.Text.Json.Serialization;

namespace Lumora.Server;

/// <summary>
/// Turns the lines of a source into rows of a table: each column is a member of the record, by its name in the table.
/// A text in several languages becomes its code, a moment its milliseconds, a kind of events the one of now, and a path that
/// begins with "/" a picture.
/// </summary>
/// <param name="world">Gets the texts and pictures.</param>
/// <param name="except">A column that is no member.</param>
public sealed class RecordReader<Row>(WorldDraft world, string? except = null) where Row : class
{
    /// <summary>
    /// A static field of a generic class exists once for each Row, so reflection searches a type
    /// only once.
    /// </summary>
    private static readonly Dictionary<string, (Type Type, Action<object, object?> Set)> Members = FindMembers();

    public Row Read(SourceRow source)
    {
        Row row = Activator.CreateInstance<Row>();
        foreach (string column in source.Columns.Where(it => it != except))
        {
            // Checked before the cell is looked at, so an unknown column fails even where it is
            // empty. The names are compared with their case.
            if (!Members.TryGetValue(column, out (Type Type, Action<object, object?> Set) member))
                throw source.Wrong($"{typeof(Row).Name} has no column {column}");
            // Without a cell the member keeps what the constructor gave it. Setting works on the
            // object itself because Row is a class; a struct would be boxed and the value lost
            // with the copy.
            if (source.Has(column))
                member.Set(row, Convert(source, column, member.Type));
        }
        return row;
    }

    private object Convert(SourceRow source, string column, Type type)
    {
        if (type == typeof(Goods))
            return source.Goods(column);
        if (type == typeof(Goods[]))
            return source.AllGoods(column);
        string cell = source.Text(column);
        try
        {
            // ChangeType cannot convert to a nullable type, so short? goes on as short and gets
            // the same special cases.
            type = Nullable.GetUnderlyingType(type) ?? type;
            if (type == typeof(string))
                return cell.Contains('|') ? $"{world.Texts.Add(cell)}" : Text(cell);
            if (type == typeof(string[]))
                return Array.ConvertAll(source.Words(column), Text);
            if (type == typeof(int[]))
                return Array.ConvertAll(source.Words(column), static word => int.Parse(word, CultureInfo.InvariantCulture));
            if (type == typeof(short[]))
                return Array.ConvertAll(source.Words(column), static word => short.Parse(word, CultureInfo.InvariantCulture));
            // Stands after the arrays and before the plain types: here a cell with "|" is text in
            // several languages, and its code takes the member's number type. A code too large for
            // it overflows and is reported below.
            if (cell.Contains('|'))
                return System.Convert.ChangeType(world.Texts.Add(cell), type, CultureInfo.InvariantCulture);
            // A cell that is no moment falls through and is read as a plain number; the same holds
            // for short and the kinds of events.
            if (type == typeof(long) && SourceTime.TryParse(cell, world.Today, world.First, out long time))
                return time;
            if (type == typeof(short) && EventTables.CodeOf(cell, world.Today) is { } running)
                return running;
            return type.IsEnum ? Enum.Parse(type, cell, ignoreCase: true) : System.Convert.ChangeType(cell, type, CultureInfo.InvariantCulture);
        }
        catch (Exception fault) when (fault is FormatException or OverflowException or ArgumentException)
        {
            throw source.Wrong(column, $"which does not fit: {fault.Message}");
        }
    }

    /// <summary>
    /// Needs at least one character, as it looks at the first. "/a/b" asks for picture "a/b";
    /// elsewhere a written backslash and n become a line break.
    /// </summary>
    private string Text(string cell) => cell[0] == '/' ? world.Addresses.Picture(cell[1..]) : cell.Replace("\\n", "\n");

    private static Dictionary<string, (Type, Action<object, object?>)> FindMembers()
    {
        Dictionary<string, (Type, Action<object, object?>)> members = [];
        foreach (MemberInfo member in typeof(Row).GetMembers(BindingFlags.Public | BindingFlags.Instance))
        {
            // The JSON name goes before the member's own. Members marked JsonIgnore are left out
            // whatever their condition, so a column for one counts as unknown.
            string name = member.GetCustomAttribute<JsonPropertyNameAttribute>()?.Name ?? member.Name;
            if (member.IsDefined(typeof(JsonIgnoreAttribute)))
                continue;
            if (member is FieldInfo field)
                members[name] = (field.FieldType, field.SetValue);
            else if (member is PropertyInfo { CanWrite: true } property)
                members[name] = (property.PropertyType, property.SetValue);
        }
        return members;
    }
}
