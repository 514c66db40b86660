using Lumora.Art;

namespace Lumora.Server;

/// <summary>What is seen within the frame of a card. Cards measure 200 x 284 units.</summary>
public static class CardArt
{
    public const int Width = 200, Height = 284;

    /// <summary>Of the corners, as of the frame's.</summary>
    public const int Radius = 22;

    public static Drawing Photo(int artist, int card, int pixels) =>
        Of(ArtCut.Round(ArtistPicture.Card(ArtistLook.Of(artist, card)), Width, Height, Radius), pixels);

    /// <summary>The artist alone; see <see cref="ArtistPicture.CutOut"/>.</summary>
    public static Drawing Figure(int artist, int card, int pixels, float wider = 1) =>
        Of(ArtistPicture.CutOut(ArtistLook.Of(artist, card), wider), (int)(pixels * wider));

    /// <summary>What stands for a card that is not there: the artist, hardly to be seen.</summary>
    public static Drawing Empty(int artist, int pixels)
    {
        string figure = ArtistPicture.CutOut(ArtistLook.Of(artist, 0) with { Colours = "night", HasMicrophone = false, HasHeadphones = false });
        return Of(ArtCut.Round(new SvgText()
            .Add("<rect width=\"200\" height=\"284\" fill=\"#1B1640\"/><g opacity=\".3\">").Add(ArtFile.Part(figure, 0, 0, Width)).Add("</g>")
            .ToSvg("0 0 200 284"), Width, Height, Radius), pixels);
    }

    /// <summary>Narrower than a card: so a slot of a list shows it.</summary>
    public static Drawing Preview(int artist, int picture, int pixels)
    {
        const int Narrower = 20;
        string photo = ArtFile.Part(ArtistPicture.Card(ArtistLook.Of(artist, picture)), -Narrower / 2, 0, Width);
        return new(new SvgText().Add(photo).ToSvg($"0 0 {Width - Narrower} {Height}"), pixels, pixels * Height / (Width - Narrower));
    }

    /// <summary>A star of the colour that tells how much it helps; null for an unknown colour.</summary>
    public static Drawing? Material(string colour, int pixels)
    {
        if (colour switch { "cyan" => ("#C8F8FF", "#2F74F0"), "violet" => ("#F3B8FF", "#6A35E8"), "gold" => ("#FFF0B8", "#FF8A3D"),
            _ => default } is not ({ } light, { } full))
            return null;
        SvgText svg = new();
        svg.Add($"<rect width=\"200\" height=\"284\" fill=\"{svg.Gradient(["#2A2070", "#0E0A30"], 0, 0, 0, 1)}\"/>");
        for (int i = 0; i < 3; i++)
            svg.Add($"<circle cx=\"100\" cy=\"136\" r=\"{58 + i * 24}\" fill=\"{full}\" opacity=\"{0.3f - i * 0.08f}\"/>");
        svg.Path("M100 66C104 118 118 132 170 136C118 140 104 154 100 206C96 154 82 140 30 136C82 132 96 118 100 66Z", svg.Gradient([light, full], 0, 0, 0, 1));
        svg.Path("M100 96C102 126 110 134 140 136C110 138 102 146 100 176C98 146 90 138 60 136C90 134 98 126 100 96Z", "#fff", "opacity=\".85\"");
        foreach ((int x, int y, int r) in (ReadOnlySpan<(int, int, int)>)[(46, 66, 12), (158, 84, 9), (148, 206, 13), (52, 218, 8)])
            svg.Path(ArtistPicture.Glint(x, y, r), light);
        return Of(ArtCut.Round(svg.ToSvg("0 0 200 284"), Width, Height, Radius), pixels);
    }

    public static Drawing Of(string svg, int pixels) => new(svg, pixels, pixels * Height / Width);
}
