using System.Globalization;

namespace Lumora.Art;

/// <summary>The album pictures, cut out with round corners.</summary>
public static class CoverPicture
{
    private static readonly Dictionary<(short Code, float Corner), Sprite> Known = [];

    /// <param name="code">The song's code. Without a picture of its own a song shows the one of the first play.</param>
    /// <param name="corner">Radius of the corners as a share of the side.</param>
    public static Sprite Get(short code, float corner)
    {
        if (Known.TryGetValue((code, corner), out Sprite? known))
            return known;
        string path = PathOf(code);
        string svg = File.ReadAllText(File.Exists(path) ? path : PathOf(MusicControl.TutorialMusicCode));
        int body = svg.IndexOf('>') + 1, end = svg.LastIndexOf("</svg>", StringComparison.Ordinal);
        string radius = (corner * 300).ToString(CultureInfo.InvariantCulture);
        string cut = $"""{svg[..body]}<clipPath id="corners"><rect width="300" height="300" rx="{radius}"/></clipPath><g clip-path="url(#corners)">{svg[body..end]}</g></svg>""";
        return Known[(code, corner)] = VectorArt.FromSvg($"cover {code} {corner}", () => cut, new(300));
    }

    private static string PathOf(short code) => Path.Combine(AppFolders.Assets, "art", "covers", $"{code}.svg");
}
