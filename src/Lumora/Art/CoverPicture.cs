namespace Lumora.Art;

/// <summary>The album pictures, with round corners.</summary>
public static class CoverPicture
{
    private const float Side = 300;

    private static readonly Dictionary<(short Code, float Corner), Sprite> Known = [];

    /// <param name="code">The song's code. Without a picture of its own a song shows the one of the first play.</param>
    /// <param name="corner">Radius of the corners as a share of the side.</param>
    public static Sprite Get(short code, float corner)
    {
        if (Known.TryGetValue((code, corner), out Sprite? known))
            return known;
        string path = PathOf(code);
        if (!File.Exists(path))
            path = PathOf(MusicControl.TutorialMusicCode);
        return Known[(code, corner)] = VectorArt.FromSvg($"cover {code} {corner}", () => ArtCut.Round(File.ReadAllText(path), Side, Side, corner * Side), new(Side));
    }

    private static string PathOf(short code) => Path.Combine(AppFolders.Assets, "art", "covers", $"{code}.svg");
}
