using System.Text;
using System.Text.Json;
using SkiaSharp;
using Lumora.Art;

namespace Lumora.Server;

/// <summary>Names as the artists write them. Each has a hand of their own, and signs a little otherwise each time.</summary>
public static class SignatureArt
{
    public const int Width = 230, Height = 104;

    private const float Pen = 4, Light = 10, Margin = 7;

    /// <summary>A letter that nobody has drawn large is a small one, so much larger.</summary>
    private const float Capital = 1.6f;

    /// <summary>What a hand sets on the last i: a dash, a heart, a ring or a star.</summary>
    private static readonly string[] Dots =
        ["l3 -5", "c-8 -7 -7 -15 -1 -13 q2 1 2 4 q2 -5 6 -3 c4 4 -2 10 -7 12", "c-4 -1 -4 -7 0 -7 c5 0 5 7 0 7", "m-4 -3 l9 -2 m-6 -4 l4 9 m1 -8 l-7 7"];

    private sealed record Book(Dictionary<char, string[]> Letters);

    private static readonly Lazy<Book> Written = new(() => JsonSerializer.Deserialize<Book>(
        File.ReadAllText(Path.Combine(AppFolders.Assets, "art", "handwriting.json")), JsonSerializerOptions.Web)!);

    /// <param name="name">In Latin letters.</param>
    /// <param name="artist">Decides the hand.</param>
    /// <param name="number">Which of the artist's signatures.</param>
    public static string Write(string name, int artist, int number)
    {
        // A small generator of its own: it is the same hand on every machine.
        Random hand = new(ArtistLook.Of(artist, 0).Seed);
        float slant = 0.08f + 0.3f * hand.NextSingle(), wide = 0.9f + 0.35f * hand.NextSingle(), rise = 0.03f + 0.09f * hand.NextSingle();
        int dot = hand.Next(Dots.Length), line = hand.Next(4) + number;

        using SKPath letters = Trace(name, dot);
        letters.Transform(new(wide, -slant, 0, -rise * wide, 1, 0, 0, 0, 1));
        using SKPath whole = SKPath.ParseSvgPathData($"{letters.ToSvgPathData()} {Flourish(line, letters.TightBounds)}");
        SKRect all = whole.TightBounds;
        float scale = Math.Min((Width - 2 * Margin) / all.Width, (Height - 2 * Margin) / all.Height);
        whole.Transform(SKMatrix.CreateTranslation(-all.MidX, -all.MidY).PostConcat(SKMatrix.CreateScaleTranslation(scale, scale, Width / 2, Height / 2)));

        string path = whole.ToSvgPathData();
        return new SvgText().Add("<g fill=\"none\" stroke=\"#fff\" stroke-linecap=\"round\" stroke-linejoin=\"round\">")
            .Add($"<path d=\"{path}\" stroke-width=\"{Light}\" opacity=\".28\"/><path d=\"{path}\" stroke-width=\"{Pen}\"/></g>")
            .ToSvg(FormattableString.Invariant($"0 0 {Width} {Height}"));
    }

    private static SKPath Trace(string name, int dot)
    {
        StringBuilder pen = new("M0 0"), marks = new();
        float x = 0;
        // Others have no room for more than a dash.
        int last = name.LastIndexOfAny(['i', 'j']);
        foreach ((int place, char letter) in name.Index())
        {
            bool isDrawn = Written.Value.Letters.TryGetValue(letter, out string[]? strokes);
            if (!isDrawn && !Written.Value.Letters.TryGetValue(char.ToLowerInvariant(letter), out strokes))
                continue;
            float size = isDrawn ? 1 : Capital;
            pen.Append(Move(strokes![0], x, size));
            foreach (string mark in strokes.Skip(1))
                marks.Append(Move(mark, x, size)).Append(mark.Contains('C') ? "" : Dots[place == last ? dot : 0]);
            x += size * Number(strokes[0].Split(' ')[^2]);
        }
        return SKPath.ParseSvgPathData(pen.Append(marks).ToString());
    }

    private static string Move(string stroke, float x, float size) =>
        string.Concat(stroke.Split(' ').Select((number, i) => $" {(char.IsLetter(number[0]) ? number[..1] : "")}{SvgText.Number(Number(number) * size + (i % 2 == 0 ? x : 0))}"));

    private static float Number(string text) => float.Parse(text.AsSpan().TrimStart("MC"), CultureInfo.InvariantCulture);

    /// <summary>The line that ends a signature.</summary>
    private static string Flourish(int kind, SKRect name)
    {
        float left = name.Left, right = name.Right, width = name.Width, low = name.Bottom + 7;
        return (kind % 4) switch
        {
            0 => FormattableString.Invariant($"M{left + width * .1f} {low + 4} C{left + width * .4f} {low - 6} {left + width * .7f} {low - 6} {right + 4} {low - 16}"),
            1 => FormattableString.Invariant($"M{right} {low - 14} C{left + width * .6f} {low - 6} {left + width * .2f} {low - 2} {left} {low + 4} C{left + width * .3f} {low + 2} {left + width * .5f} {low} {left + width * .72f} {low - 2}"),
            2 => FormattableString.Invariant($"M{left + width * .2f} {low + 2} C{left + width * .3f} {low - 8} {left + width * .4f} {low + 8} {left + width * .5f} {low - 2} C{left + width * .6f} {low - 10} {left + width * .7f} {low + 4} {right + 6} {low - 12}"),
            _ => FormattableString.Invariant($"M{left} {low + 2} C{left + width * .3f} {low - 6} {left + width * .6f} {low - 8} {right} {low - 12} M{left + width * .3f} {low + 8} C{left + width * .5f} {low + 2} {left + width * .7f} {low} {right - width * .1f} {low - 4}"),
        };
    }
}
