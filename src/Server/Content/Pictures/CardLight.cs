using Lumora.Art;

namespace Lumora.Server;

/// <summary>What lies over the large cards of limited sets: light that stays, and sparks that come and go.</summary>
public static class CardLight
{
    private static readonly (int X, int Y, int R)[] Still = [(160, 62, 26), (36, 118, 20), (150, 128, 14), (42, 176, 30), (166, 196, 22), (116, 30, 12)];

    /// <summary>By moment. They leave the artist's face and the letter of the grade alone.</summary>
    private static readonly (int X, int Y, int R)[][] Sparks =
    [
        [(92, 30, 10), (176, 98, 14), (28, 128, 9), (170, 184, 8), (50, 208, 12)],
        [(138, 24, 13), (22, 96, 10), (184, 152, 11), (34, 190, 7), (160, 122, 6)],
        [(178, 54, 9), (40, 160, 14), (112, 22, 7), (164, 214, 12), (20, 74, 7)],
    ];

    public static int Moments => Sparks.Length;

    /// <summary>Null for a moment that there is not.</summary>
    /// <param name="moment">From 1 on; 0 is the light that stays.</param>
    /// <param name="pixels">The width.</param>
    public static Drawing? Draw(int moment, int pixels)
    {
        if (moment > Moments)
            return null;
        SvgText svg = new();
        if (moment == 0)
            foreach ((int x, int y, int r) in Still)
                svg.Add($"<circle cx=\"{x}\" cy=\"{y}\" r=\"{r}\" fill=\"#fff\" opacity=\".09\"/>");
        else
            foreach ((int x, int y, int r) in Sparks[moment - 1])
                svg.Add($"<circle cx=\"{x}\" cy=\"{y}\" r=\"{r * 0.6f}\" fill=\"#FFE9B0\" opacity=\".3\"/>").Path(ArtistPicture.Glint(x, y, r), "#fff");
        return CardArt.Of(svg.ToSvg("0 0 200 284"), pixels);
    }
}
