using System.Numerics;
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

    /// <summary>The lines that end a signature: shares of its width, and how far below it.</summary>
    private static readonly string[] Flourishes =
    [
        "M.1 11 C.4 1 .7 1 1.02 -9", "M1 -7 C.6 1 .2 5 0 11 C.3 9 .5 7 .72 5",
        "M.2 9 C.3 -1 .4 15 .5 5 C.6 -3 .7 11 1.04 -5", "M0 9 C.3 1 .6 -1 1 -5 M.3 15 C.5 9 .7 7 .9 3",
    ];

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
        int dot = hand.Next(Dots.Length), line = (hand.Next(Flourishes.Length) + number) % Flourishes.Length;

        using SKPath letters = Trace(name, dot);
        letters.Transform(new(wide, -slant, 0, -rise * wide, 1, 0, 0, 0, 1));
        SKRect written = letters.TightBounds;
        string flourish = Move(Flourishes[line], new(written.Left, written.Bottom), new(written.Width, 1));
        using SKPath whole = SKPath.ParseSvgPathData(letters.ToSvgPathData() + flourish);
        SKRect all = whole.TightBounds;
        float scale = Math.Min((Width - 2 * Margin) / all.Width, (Height - 2 * Margin) / all.Height);
        whole.Transform(SKMatrix.CreateScaleTranslation(scale, scale, Width / 2f - scale * all.MidX, Height / 2f - scale * all.MidY));

        string path = whole.ToSvgPathData();
        return new SvgText().Add("<g fill=\"none\" stroke=\"#fff\" stroke-linecap=\"round\" stroke-linejoin=\"round\">")
            .Add($"<path d=\"{path}\" stroke-width=\"{Light}\" opacity=\".28\"/><path d=\"{path}\" stroke-width=\"{Pen}\"/></g>")
            .ToSvg($"0 0 {Width} {Height}");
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
            pen.Append(Move(strokes![0], new(x, 0), new(size)));
            foreach (string mark in strokes.Skip(1))
                marks.Append(Move(mark, new(x, 0), new(size))).Append(mark.Contains('C') ? "" : Dots[place == last ? dot : 0]);
            x += size * Number(strokes[0].Split(' ')[^2]);
        }
        return SKPath.ParseSvgPathData(pen.Append(marks).ToString());
    }

    private static string Move(string stroke, Vector2 to, Vector2 size) => string.Concat(stroke.Split(' ').Select((word, i) =>
        $" {(char.IsLetter(word[0]) ? word[..1] : "")}{SvgText.Number(i % 2 == 0 ? to.X + size.X * Number(word) : to.Y + size.Y * Number(word))}"));

    private static float Number(string text) => float.Parse(text.AsSpan().TrimStart("MC"), CultureInfo.InvariantCulture);
}
