/*
 * Reads a formula once, in the constructor, and turns it into nested functions that Of then runs
 * with the values of names. Sum, Power and Value call each other from the loosest binding to the
 * tightest, and Value returns to Sum for what stands in brackets. They share the position at,
 * which Next reads from and Take and Value move on. Errors of form show up in the constructor,
 * names without a value only in Of.
 */
namespace Lumora.Server;

/// <summary>
/// A formula of a source, such as "min(95, 60 * material / card)": the four operations, ^ for powers, comparisons that
/// give 1 or 0, brackets, the functions min, max, round and floor, and names that whoever asks gives values.
/// </summary>
public sealed class Formula
{
    private delegate double Part(IReadOnlyDictionary<string, double> names);

    /// <summary>
    /// From loosest to tightest; the index is the level in Sum. With the comparisons first, "a + 1
    /// &gt; b * 2" compares two finished results.
    /// </summary>
    private static readonly string[][] Operators = [["<", ">", "="], ["+", "-"], ["*", "/"]];

    private readonly string text;
    private readonly Part whole;
    private int at;

    /// <exception cref="FormatException">It cannot be read.</exception>
    public Formula(string text)
    {
        this.text = text;
        whole = Sum(0);
        // Sum stops at the first word it cannot use, so "2 3" or "1)" gets this far and fails
        // here.
        if (Next() is { } rest)
            throw new FormatException($"'{rest}' is too much");
    }

    /// <exception cref="FormatException">A name has no value.</exception>
    public double Of(params ReadOnlySpan<(string Name, double Value)> names)
    {
        // A name given twice keeps its last value, and names the formula does not use do no harm.
        Dictionary<string, double> values = [];
        foreach ((string name, double value) in names)
            values[name] = value;
        return whole(values);
    }

    private Part Sum(int level)
    {
        if (level == Operators.Length)
            return Power();
        Part left = Sum(level + 1);
        while (Take(Operators[level]) is { } sign)
        {
            // The functions run later and capture variables, not values. Without the copy in
            // first, they would see the final left, which is the function itself, and never end.
            // The loop groups from the left: 10 - 4 - 3 is 3.
            Part first = left, second = Sum(level + 1);
            left = sign switch
            {
                "+" => names => first(names) + second(names),
                "-" => names => first(names) - second(names),
                "*" => names => first(names) * second(names),
                "/" => names => first(names) / second(names),
                "<" => names => first(names) < second(names) ? 1 : 0,
                ">" => names => first(names) > second(names) ? 1 : 0,
                _ => names => first(names) == second(names) ? 1 : 0,
            };
        }
        return left;
    }

    private Part Power()
    {
        Part root = Value();
        if (Take("^") is null)
            return root;
        // Calls itself for the exponent and so groups from the right: 2 ^ 3 ^ 2 is 2 ^ 9, or 512.
        Part power = Power();
        return names => Math.Pow(root(names), power(names));
    }

    private Part Value()
    {
        string word = Next() ?? throw new FormatException("something is missing at its end");
        at += word.Length;
        if (word == "(")
            return Closed(Sum(0));
        // Takes digits and a point, but no sign: a minus in front of a value fails, and "0 - 5" is
        // the way to write it.
        if (double.TryParse(word, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out double number))
            return _ => number;
        if (!char.IsLetter(word[0]))
            throw new FormatException($"'{word}' stands where a value should");
        if (Take("(") is null)
            return names => names.TryGetValue(word, out double value) ? value : throw new FormatException($"'{word}' has no value here");
        Part first = Sum(0);
        Part? second = Take(",") is null ? null : Sum(0);
        // The number of arguments is part of the match, so "min(3)" is refused here. A third
        // argument leaves a comma where Closed wants the bracket.
        return Closed((word, second) switch
        {
            ("min", not null) => names => Math.Min(first(names), second(names)),
            ("max", not null) => names => Math.Max(first(names), second(names)),
            ("floor", null) => names => Math.Floor(first(names)),
            ("round", null) => names => Math.Round(first(names), MidpointRounding.AwayFromZero),
            _ => throw new FormatException($"'{word}' is no function of so many values"),
        });
    }

    private Part Closed(Part part) => Take(")") is null ? throw new FormatException("a bracket stays open") : part;

    private string? Take(params ReadOnlySpan<string> signs)
    {
        if (Next() is not { } word || !signs.Contains(word))
            return null;
        at += word.Length;
        return word;
    }

    /// <summary>The word that comes next; null at the end.</summary>
    private string? Next()
    {
        while (at < text.Length && text[at] == ' ')
            at++;
        int end = at;
        while (end < text.Length && (char.IsLetterOrDigit(text[end]) || text[end] == '.'))
            end++;
        // Only looks ahead: spaces are skipped for good, but the caller must add the word's length
        // to at. A sign is one character, so ">=" comes as two words and is refused.
        return at == text.Length ? null : text[at..Math.Max(end, at + 1)];
    }
}
