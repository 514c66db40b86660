using System.Globalization;
using System.Text.Json;

namespace Lumora;

/// <summary>What the server says besides an answer.</summary>
public readonly record struct Push(object?[] Values)
{
    public string Text(int index = 0) => Text(Values[index]);

    public int Number(int index = 0) => Number(Values[index]);

    public IEnumerable<int> Numbers => Values.Select(Number);

    /// <summary>A record comes as it is, or as a text that holds it.</summary>
    public T Record<T>(int index = 0) => Record<T>(Values[index]);

    /// <summary>All that are there.</summary>
    public IEnumerable<T> Records<T>() => Values.OfType<JsonElement>().Select(static it => Record<T>(it));

    private static string Text(object? value) => value?.ToString() ?? "";

    private static int Number(object? value) => (int)double.Parse(Text(value), CultureInfo.InvariantCulture);

    private static T Record<T>(object? value) => Json.Read<T>(Text(value)) ?? throw new FormatException($"There is no {typeof(T).Name}");
}
