using Lumora.Art;

namespace Lumora.Server;

/// <summary>Pictures made of the emblems of groups.</summary>
public static class GroupArt
{
    /// <summary>The emblem of a larger unit: those of two of its groups, side by side. Null when one is unknown.</summary>
    public static Drawing? Unit(string first, string second)
    {
        if (ArtFile.Read("emblems", first) is not { } left || ArtFile.Read("emblems", second) is not { } right)
            return null;
        return new(new SvgText().Add(ArtFile.Part(left, 0, 4, 64)).Add(ArtFile.Part(right, 36, 32, 64)).ToSvg("0 0 100 100"), 224, 224);
    }

    /// <summary>What lies behind a group's best card: its emblem, large in the light of a stage. Null when it is unknown.</summary>
    public static Drawing? Stage(string emblem)
    {
        if (ArtFile.Read("emblems", emblem) is not { } mark)
            return null;
        SvgText svg = new();
        svg.Add($"<rect width=\"640\" height=\"360\" fill=\"{svg.Gradient(["#0A0820", "#15103A", "#241A5C"], 0, 0, 0, 1)}\"/>");
        foreach ((int x, int to, string colour) in (ReadOnlySpan<(int, int, string)>)[(90, 240, "#8B5CFF"), (320, 320, "#35E0FF"), (550, 400, "#FF4F9A")])
            svg.Path($"M{x - 6} -10H{x + 6}L{to + 90} 370H{to - 90}Z", colour, "opacity=\".2\"");
        return new(svg.Add("<g opacity=\".5\">").Add(ArtFile.Part(mark, 200, 60, 240)).Add("</g>").ToSvg("0 0 640 360"), 960, 540);
    }
}
