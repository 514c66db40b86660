/*
 * Turns the text of an attribute into a value of the type asked for. Read picks the case by type
 * and calls itself for the inside of a nullable and for each entry of an array; the helpers take
 * numbers, colours and shadows apart. Tokens are resolved for the whole text and again for single
 * words, so a token may stand for either. Numbers are read with the invariant culture, whatever
 * the player's language.
 */
using System.Globalization;
using System.Numerics;

namespace Kiln;

/// <summary>Makes typed values from the texts of attributes.</summary>
internal static class LayoutValues
{
    /// <exception cref="FormatException">The text says nothing that the type could hold; the message says what it should.</exception>
    public static object? Read(string text, Type type, StyleSheet styles)
    {
        // Strings leave before tokens are resolved or blanks trimmed, so a text that happens to be
        // called like a token stays itself. A backslash followed by n becomes a line break.
        if (type == typeof(string))
            return text.Replace("\\n", "\n");
        // Tested before trimming: only a truly empty text means null.
        if (Nullable.GetUnderlyingType(type) is { } inner)
            return text == "" ? null : Read(text, inner, styles);
        text = styles.Resolve(text.Trim());

        if (type == typeof(bool))
            return bool.TryParse(text, out bool flag) ? flag : throw Wants("true or false", text);
        if (type.IsEnum)
            return Enum.TryParse(type, text, ignoreCase: true, out object? value)
                ? value : throw Wants($"one of {string.Join(", ", Enum.GetNames(type))}", text);
        // The number is read as a float first; for whole types ChangeType rounds to the nearest,
        // and halves to the even one, so "2.5" gives 2 and "3.5" gives 4.
        if (type == typeof(int) || type == typeof(long) || type == typeof(byte) || type == typeof(float) || type == typeof(double))
            return Convert.ChangeType(Number(text, styles), type, CultureInfo.InvariantCulture);
        if (type == typeof(Vector2))
            return Numbers(text, styles) switch { [float x, float y] => new Vector2(x, y), [float both] => new Vector2(both),
                _ => throw Wants("one or two numbers", text) };
        if (type == typeof(Vector3))
            return Numbers(text, styles) is [float x, float y, float z] ? new Vector3(x, y, z) : throw Wants("three numbers", text);
        if (type == typeof(Vector4))
            return Edges(text, styles);
        if (type == typeof(Rect))
            return Numbers(text, styles) is [float x, float y, float w, float h] ? new Rect(x, y, w, h) : throw Wants("four numbers", text);
        if (type == typeof(Color))
            return Color(text, styles);
        if (type == typeof(Color32))
            return (Color32)Color(text, styles);
        if (type == typeof(Gradient))
            return Gradient.Parse(text, word => Color(word, styles));
        if (type == typeof(BoxShadow))
            return Shadow(text, styles);
        if (type == typeof(Sprite))
            return text == "" ? null : VectorArt.Exists(text) ? VectorArt.Get(text) : throw Wants("a file below assets/art, without its ending", text);
        if (type.IsArray && type.GetElementType() is { } entry)
        {
            // Commas part the entries and blanks the numbers within one: for Vector2[] the text "1
            // 2, 3 4" gives (1, 2) and (3, 4). An empty text gives an empty array.
            string[] words = text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
            Array array = Array.CreateInstance(entry, words.Length);
            for (int i = 0; i < words.Length; i++)
                array.SetValue(Read(words[i], entry, styles), i);
            return array;
        }
        throw new FormatException($"cannot be written in a layout: it is a {type.Name}");
    }

    public static float Number(string text, StyleSheet styles)
        => float.TryParse(styles.Resolve(text), NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number : throw Wants("a number", text);

    /// <summary>Left, top, right and bottom; two numbers are sides and ends, one is all four.</summary>
    public static Vector4 Edges(string text, StyleSheet styles) => Numbers(text, styles) switch
    {
        [float all] => new(all),
        [float sides, float ends] => new(sides, ends, sides, ends),
        [float left, float top, float right, float bottom] => new(left, top, right, bottom),
        _ => throw Wants("one, two or four numbers", text),
    };

    /// <summary>"#RGB", "#RRGGBB", "#RRGGBBAA" or a token, and an alpha after a slash: "rose/.3".</summary>
    public static Color Color(string text, StyleSheet styles)
    {
        // Without a slash a token is read anew by its value, so an alpha inside it counts.
        int slash = text.IndexOf('/');
        string name = styles.Resolve(slash < 0 ? text : text[..slash]);
        // The alpha written here takes the place of one in the token: for "rose/.3" with rose as
        // "#FF4F9A/.5", the name is cut to "#FF4F9A" and .3 is used.
        if (slash >= 0 && name.Contains('/'))
            name = name[..name.IndexOf('/')];
        else if (slash < 0 && name != text)
            return Color(name, styles);

        // Each digit is doubled: "#F4A" becomes "#FF44AA".
        if (name is ['#', char r, char g, char b])
            name = $"#{r}{r}{g}{g}{b}{b}";
        if (!Color32.TryParse(name, out Color32 written))
            throw Wants("a colour like #FF4F9A, #FF4F9A/.5 or rose", text);
        Color color = written;
        return slash < 0 ? color : color.WithAlpha(Number(text[(slash + 1)..], styles));
    }

    /// <summary>To the right, down, blur and colour, as designs write it.</summary>
    private static BoxShadow Shadow(string text, StyleSheet styles)
        => text.Split(' ', StringSplitOptions.RemoveEmptyEntries) is [string x, string y, string blur, string color]
            ? new(Number(x, styles), Number(y, styles), Number(blur, styles), Color(color, styles))
            : throw Wants("three numbers and a colour", text);

    /// <summary>
    /// Empty pieces are dropped, so "8, 4" and "8 4" both give two numbers, and an empty text gives
    /// none, which the callers answer with their own message.
    /// </summary>
    private static float[] Numbers(string text, StyleSheet styles)
        => [.. text.Split([',', ' '], StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Select(word => Number(word, styles))];

    private static FormatException Wants(string what, string text) => new($"wants {what}, not '{text}'");
}
