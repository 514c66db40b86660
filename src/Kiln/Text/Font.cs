/*
 * Finds the glyph for a character in a regular or bold face, falling back to other typefaces of
 * the machine. Glyph answers from a cache per weight and calls Find on a miss. Find tries the own
 * face, then the fallbacks already opened, then asks the system and keeps its match for later
 * characters.
 */
using SkiaSharp;

namespace Kiln;

/// <summary>
/// A font as the game knows it: a name, behind which the machine's best match stands. Characters that this one lacks
/// come from whichever font has them.
/// </summary>
public sealed class Font : EngineObject
{
    private readonly Dictionary<int, Glyph> regular = [], bold = [];
    private readonly List<(FontFace Face, bool IsForBold)> others = [];
    private readonly FontFace regularFace, boldFace;
    private readonly string[] languages;

    internal Font(string name, SKTypeface regular, SKTypeface bold, string language)
    {
        Name = name;
        languages = [language];
        regularFace = new(regular, false);
        // A face below 600 is thickened artificially: when Fonts.Open finds no bold and passes a
        // regular of weight 400, 400 < 600 holds.
        boldFace = new(bold, bold.FontWeight < (int)SKFontStyleWeight.SemiBold);
        (Ascent, Descent, Gap) = regularFace.Metrics;
    }

    internal float Ascent { get; }

    internal float Descent { get; }

    internal float Gap { get; }

    internal Glyph Glyph(int character, bool isBold)
    {
        Dictionary<int, Glyph> known = isBold ? bold : regular;
        if (!known.TryGetValue(character, out Glyph glyph))
            known[character] = glyph = Find(character, isBold);
        return glyph;
    }

    private Glyph Find(int character, bool isBold)
    {
        FontFace own = isBold ? boldFace : regularFace;
        if (own.Find(character) is { } glyph)
            return glyph;
        // Weights are kept apart because a FontFace has its emboldening fixed when it is made.
        foreach ((FontFace other, bool isForBold) in others)
            if (isForBold == isBold && other.Find(character) is { } found)
                return found;
        SKFontStyleWeight weight = isBold ? SKFontStyleWeight.Bold : SKFontStyleWeight.Normal;
        SKTypeface? match = SKFontManager.Default.MatchCharacter(null, weight, SKFontStyleWidth.Normal, SKFontStyleSlant.Upright, languages, character);
        // Glyph 0 is the face's missing-character sign; the caller caches it too, so the search is
        // not repeated.
        if (match is null)
            return own.Glyph(0);
        FontFace face = new(match, isBold && !match.IsBold);
        others.Add((face, isBold));
        return face.Find(character) ?? own.Glyph(0);
    }
}
