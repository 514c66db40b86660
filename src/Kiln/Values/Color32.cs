/*
 * Stores a colour in four bytes, reads it from hex digits and widens it to floats by dividing by
 * 255.
 */
using System.Globalization;

namespace Kiln;

/// <summary>A colour of four bytes, as meshes and pictures store it.</summary>
public record struct Color32(byte R, byte G, byte B, byte A = 255)
{
    public static readonly Color32 White = new(255, 255, 255);

    /// <summary>Reads "#RRGGBB" or "#RRGGBBAA".</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Color32 color)
    {
        uint digits = 0;
        bool isColor = text.Length is 7 or 9 && text[0] == '#'
            && uint.TryParse(text[1..], NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out digits);
        // Six digits lack alpha, so they move up a byte and get a full one: FF4F9A becomes
        // FF4F9AFF. Eight digits already fit.
        uint rgba = text.Length == 7 ? digits << 8 | 0xFF : digits;
        color = new((byte)(rgba >> 24), (byte)(rgba >> 16), (byte)(rgba >> 8), (byte)rgba);
        return isColor;
    }

    public static implicit operator Color(Color32 c) => new(c.R / 255f, c.G / 255f, c.B / 255f, c.A / 255f);
}
