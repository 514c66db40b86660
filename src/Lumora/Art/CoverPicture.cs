namespace Lumora.Art;

/// <summary>The album pictures, with round corners. Each one names the colours that go with it.</summary>
public static class CoverPicture
{
    private const float Side = 300;

    // What has left the screen is wanted again soon.
    private static readonly Dictionary<(short Code, Vector2 Size, float Corner), Sprite> Known = [];
    private static readonly Dictionary<short, string> Sources = [];

    /// <param name="code">The song's code. Without a picture of its own a song shows the one of the first play.</param>
    /// <param name="corner">Radius of the corners as a share of the side.</param>
    public static Sprite Get(short code, float corner) => Make(code, new(Side), corner * Side, static (cover, _) => cover);

    /// <summary>The picture in the upper part of a tile, over the ground that the texts stand on.</summary>
    /// <param name="corner">Radius of the corners in pixels.</param>
    public static Sprite Tile(short code, Vector2 size, float corner) => Make(code, size, corner, static (cover, size) => new SvgText()
        .Add($"<g transform=\"scale({size.X / Side})\">").Add(cover[(cover.IndexOf('>') + 1)..cover.LastIndexOf("</svg>", StringComparison.Ordinal)])
        .Add("</g>")
        .Add($"<rect y=\"{size.X}\" width=\"{size.X}\" height=\"{size.Y - size.X}\" fill=\"{Attribute(cover, "data-ground")}\"/>")
        .ToSvg($"0 0 {size.X} {size.Y}"));

    /// <summary>The colour in which the picture shines.</summary>
    public static Color Light(short code) => KilnExtension.ToColor32(Attribute(Source(code), "data-light")[1..] + "FF");

    private static Sprite Make(short code, Vector2 size, float corner, Func<string, Vector2, string> compose)
    {
        if (Known.TryGetValue((code, size, corner), out Sprite? known))
            return known;
        string cover = Source(code);
        return Known[(code, size, corner)] =
            VectorArt.FromSvg($"cover {code} {size} {corner}", () => ArtCut.Round(compose(cover, size), size.X, size.Y, corner), size);
    }

    private static string Attribute(string svg, string name)
    {
        int start = svg.IndexOf(name, StringComparison.Ordinal) + name.Length + 2;
        return svg[start..svg.IndexOf('"', start)];
    }

    private static string Source(short code)
    {
        if (Sources.TryGetValue(code, out string? svg))
            return svg;
        string path = PathOf(code);
        return Sources[code] = File.ReadAllText(File.Exists(path) ? path : PathOf(MusicControl.TutorialMusicCode));
    }

    private static string PathOf(short code) => Path.Combine(AppFolders.Assets, "art", "covers", $"{code}.svg");
}
