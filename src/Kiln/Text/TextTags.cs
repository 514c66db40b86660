/*
 * Turns tags inside a text into glyph styles while a caller walks along it. Begin sets the base
 * style; at each '<' the caller hands the rest of the text to Read. A positive result is the
 * length to skip, with Style already changed for what follows; 0 leaves the character as text.
 * Open tags form a stack, so nesting restores the styles in reverse order.
 */
using System.Globalization;
using System.Text;

namespace Kiln;

/// <summary>
/// Follows the tags &lt;b&gt;, &lt;i&gt;, &lt;size=20&gt; and &lt;color=#FF4F9A&gt; through a text. What is no tag, has a
/// value that says nothing, or is never closed stays text.
/// </summary>
internal sealed class TextTags
{
    /// <summary>
    /// Each entry keeps the closing tag it waits for and the style to return to then.
    /// </summary>
    private readonly List<(string Closing, GlyphStyle Outside)> open = [];

    public GlyphStyle Style { get; private set; }

    /// <summary>The text as it is read.</summary>
    public static string Remove(string text)
    {
        if (!text.Contains('<'))
            return text;
        TextTags tags = new();
        StringBuilder read = new();
        for (int i = 0; i < text.Length;)
            if (text[i] == '<' && tags.Read(text.AsSpan(i)) is > 0 and int length)
                i += length;
            else
                read.Append(text[i++]);
        return read.ToString();
    }

    public void Begin(GlyphStyle style)
    {
        open.Clear();
        Style = style;
    }

    /// <summary>Reads the tag that the text begins with.</summary>
    /// <returns>Its length; 0 when there is none.</returns>
    public int Read(ReadOnlySpan<char> text)
    {
        // Without '>' this is 0, and "<>" gives 2; the shortest tag with a name, "<b>", has 3.
        int length = text.IndexOf('>') + 1;
        if (length < 3)
            return 0;
        ReadOnlySpan<char> tag = text[..length];
        // Only the innermost tag can close. In "<b><i>x</b></i>" the "</b>" meets an open "</i>",
        // falls through to TryOpen as the unknown name "/b" and stays text.
        if (open.Count > 0 && tag.Equals(open[^1].Closing, StringComparison.OrdinalIgnoreCase))
        {
            Style = open[^1].Outside;
            open.RemoveAt(open.Count - 1);
            return length;
        }
        // The closing tag may stand anywhere later, but without one the opening tag is refused and
        // no style leaks to the end.
        if (!TryOpen(tag[1..^1], out string closing, out GlyphStyle inside) || !text[length..].Contains(closing, StringComparison.OrdinalIgnoreCase))
            return 0;
        open.Add((closing, Style));
        Style = inside;
        return length;
    }

    private bool TryOpen(ReadOnlySpan<char> tag, out string closing, out GlyphStyle inside)
    {
        int equals = tag.IndexOf('=');
        // Blanks and quotes around the value are dropped, so size="20" reads as 20; the name is
        // not trimmed.
        ReadOnlySpan<char> name = equals < 0 ? tag : tag[..equals], value = equals < 0 ? default : tag[(equals + 1)..].Trim(" \"'");
        closing = "";
        inside = Style;
        if (name.Equals("b", StringComparison.OrdinalIgnoreCase) && equals < 0)
            (closing, inside) = ("</b>", Style with { IsBold = true });
        else if (name.Equals("i", StringComparison.OrdinalIgnoreCase) && equals < 0)
            (closing, inside) = ("</i>", Style with { IsItalic = true });
        else if (name.Equals("size", StringComparison.OrdinalIgnoreCase)
            && float.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out float size) && size is > 0 and < 1000)
            (closing, inside) = ("</size>", Style with { Size = size });
        else if (name.Equals("color", StringComparison.OrdinalIgnoreCase) && TryReadColor(value, out Color color))
            (closing, inside) = ("</color>", Style with { Color = color });
        return closing != "";
    }

    private static bool TryReadColor(ReadOnlySpan<char> value, out Color color)
    {
        if (value.StartsWith("#"))
        {
            bool isColor = Color32.TryParse(value, out Color32 written);
            color = written;
            return isColor;
        }
        // An unknown name does not throw; it gives a colour that is not a known one, which the
        // result reports.
        System.Drawing.Color named = System.Drawing.Color.FromName(value.ToString());
        color = new Color32(named.R, named.G, named.B, named.A);
        return named.IsKnownColor;
    }
}
