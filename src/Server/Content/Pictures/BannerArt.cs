using System.Numerics;
using Lumora.Art;

namespace Lumora.Server;

/// <summary>Pictures that bring their words along.</summary>
public static class BannerArt
{
    /// <summary>For the news of the lobby: a tag, a title and a line over a picture. Null when it is described otherwise.</summary>
    public static Drawing? News(string[] words)
    {
        if (words is not [.. var picture, var tag, var title, var line] || Fill(picture, new(480, 232), 0.65f) is not { } ground)
            return null;
        SvgText svg = new();
        svg.Add(ground).Add($"<rect width=\"480\" height=\"232\" fill=\"{svg.Fade("#0A1440", 0, 0.2f, 0, 0.7f, (0, 0), (1, 0.88f))}\"/>");
        (string word, float width) = Lettering.Outline(tag, 20);
        svg.Add($"<rect x=\"28\" y=\"24\" width=\"{width + 32}\" height=\"36\" rx=\"18\" fill=\"#fff\"/>")
            .Add($"<path transform=\"translate(44 49)\" d=\"{word}\" fill=\"#2348D8\"/>");
        Write(svg, title, 30, 28, 174, 424);
        Write(svg, line, 20, 28, 204, 424, isBold: false);
        return new(svg.ToSvg("0 0 480 232"), 720, 348);
    }

    /// <summary>For lists of events: the name beside whoever stands there. Null when it is described otherwise.</summary>
    public static Drawing? Event(string[] words) => words is [.. var picture, var name] ? Wide(picture, 168, [name]) : null;

    /// <summary>For the news of the shop: the words beside whoever stands there, each part on a line. Null when it is described otherwise.</summary>
    public static Drawing? Sale(string[] words) => words is [.. var picture, var name] ? Wide(picture, 210, name.Split("\\n")) : null;

    private static Drawing? Wide(string[] picture, int height, string[] lines)
    {
        if (Fill(picture, new(840, height), 0.72f) is not { } ground)
            return null;
        SvgText svg = new();
        svg.Add(ground).Add($"<rect width=\"840\" height=\"{height}\" fill=\"{svg.Fade("#0A0820", 0, 0, 1, 0, (0.2f, 0.85f), (0.7f, 0))}\"/>");
        foreach ((int i, string line) in lines.Index())
            Write(svg, line, 36, 32, 62 + 48 * i, 340);
        return new(svg.ToSvg($"0 0 840 {height}"), 1260, height * 3 / 2);
    }

    /// <summary>Behind the title of a popup, into which it fades. Null when it is described otherwise.</summary>
    public static Drawing? Head(string[] picture)
    {
        if (Fill(picture, new(1040, 208), 0.72f) is not { } ground)
            return null;
        SvgText svg = new();
        string shown = svg.Gradient(["#fff", "#000"], 0, 86, 0, 190, inUserSpace: true), dark = svg.Glow("#120B3A", (0.3f, 0.75f), (1, 0));
        svg.Add($"<mask id=\"shown\"><path d=\"M0 192V28A28 28 0 0 1 28 0H932A28 28 0 0 1 960 28V192Z\" fill=\"{shown}\"/></mask>");
        svg.Add($"<g mask=\"url(#shown)\">{ground}<ellipse cx=\"480\" cy=\"90\" rx=\"430\" ry=\"130\" fill=\"{dark}\"/></g>");
        return new(svg.ToSvg("0 0 960 192"), 1440, 288);
    }

    /// <summary>For pages that have their words below. Null when it is described otherwise.</summary>
    public static Drawing? Page(string[] picture, int width, int height)
        => Fill(picture, new(width, height), 0.5f) is { } ground
            ? new(new SvgText().Add(ground).ToSvg($"0 0 {width} {height}"), width * 3 / 2, height * 3 / 2) : null;

    /// <summary>Letters as large as asked for, or smaller when there is no room.</summary>
    private static void Write(SvgText svg, string text, float size, float x, float y, float room, bool isBold = true)
    {
        (string path, float width) = Lettering.Outline(text, size, isBold);
        svg.Add($"<path transform=\"translate({x} {y}) scale({Math.Min(1, room / width)})\" d=\"{path}\" fill=\"#fff\"/>");
    }

    /// <summary>
    /// A picture that fills a place: "cover/1002", several covers as "cover/1002/1003", "background/18000/3" or "banner/festival", which is made for it.
    /// </summary>
    /// <param name="picture">Which one.</param>
    /// <param name="place">Its size.</param>
    /// <param name="middle">Where the picture's subject should be, from 0 at the left to 1.</param>
    private static string? Fill(string[] picture, Vector2 place, float middle)
    {
        if (picture is ["banner", var banner])
            return ArtFile.Read("banners", banner) is { } whole ? ArtFile.Part(whole, 0, 0, place.X) : null;
        (string? svg, Vector2 size, Vector2 subject) = picture switch
        {
            ["cover", var song] => (ArtFile.Read("covers", song), new Vector2(300, 300), new Vector2(150, 130)),
            ["cover", .. { Length: > 1 } songs] => (Covers(songs), new Vector2(864, 312), new Vector2(432, 156)),
            ["background", var artist, var which] when int.TryParse(artist, out int who) && int.TryParse(which, out int number) =>
                (SceneArt.Draw(who, number, 1).Svg, new Vector2(1704, 960), new Vector2(850, 400)),
            _ => default,
        };
        if (svg is null)
            return null;
        // What has to move aside needs something to show in its place.
        Vector2 drawn = size * Math.Max(place.X / size.X, place.Y / size.Y) * (1 + MathF.Abs(middle - 0.5f) * 1.6f);
        Vector2 corner = Vector2.Clamp(place * new Vector2(middle, 0.5f) - subject * drawn / size, place - drawn, Vector2.Zero);
        return ArtFile.Part(svg, corner.X, corner.Y, drawn.X);
    }

    /// <summary>Covers side by side on a stage, like singers who take a bow. Null when one is unknown.</summary>
    private static string? Covers(string[] songs)
    {
        const int Side = 176, Straight = Side - 2 * 14, Middle = 432;
        SvgText svg = new();
        svg.Add(ArtFile.Part(SceneArt.Space(1).Svg, 0, -110, 864));
        string whole = svg.Clip($"M14 0h{Straight}a14 14 0 0 1 14 14v{Straight}a14 14 0 0 1 -14 14"
            + $"h-{Straight}a14 14 0 0 1 -14 -14v-{Straight}a14 14 0 0 1 14 -14z");
        float step = Math.Min(Side, 652f / (songs.Length - 1));
        // The one in the middle stands in front.
        foreach ((int i, string song) in songs.Index().OrderByDescending(it => Math.Abs(it.Index - (songs.Length - 1) / 2f)))
        {
            if (ArtFile.Read("covers", song) is not { } cover)
                return null;
            float aside = i - (songs.Length - 1) / 2f, y = 156 + 6 * aside * aside;
            svg.Add($"<g transform=\"translate({Middle + step * aside} {y}) rotate({4 * aside}) translate({-Side / 2} {-Side / 2})\">")
                .Add($"<rect x=\"-4\" y=\"2\" width=\"{Side + 8}\" height=\"{Side + 8}\" rx=\"18\" fill=\"#0A0820\" opacity=\".45\"/>")
                .Add($"<g {whole}>{ArtFile.Part(cover, 0, 0, Side, owner: song)}</g></g>");
        }
        return svg.ToSvg("0 0 864 312");
    }
}
