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

    /// <summary>A group before the lights: its first artist in front with the microphone, the others to both sides. Null without artists.</summary>
    /// <param name="first">The code of the first artist; the others follow.</param>
    /// <param name="count">How many they are.</param>
    public static Drawing? Portrait(int first, int count)
    {
        if (count < 1)
            return null;
        const int X = 252, Y = 190, Radius = 146, Ticks = 110;
        SvgText svg = new();
        svg.Add($"<rect width=\"504\" height=\"424\" fill=\"{svg.Gradient(["#5B1E8C", "#8A2A9C", "#2A1258"], 0, 0, 0, 1, stops: [0, 0.6f, 1])}\"/>");
        foreach ((int lamp, int end, string colour) in (ReadOnlySpan<(int, int, string)>)[(70, 280, "#FFA8DC"), (434, 224, "#A9B4FF")])
            for (int i = 1; i <= 6; i++)
                svg.Path($"M{lamp} -16L{end + 9 * i} 440H{end - 9 * i}Z", colour, "opacity=\".04\"");
        string disc = svg.Gradient(["#FFE0EE", "#FF86C0", "#A24DFF", "#5B35D8"], 1, 0, 0, 1, stops: [0, 0.4f, 0.75f, 1]);
        svg.Add($"<circle cx=\"{X}\" cy=\"{Y}\" r=\"{Radius}\" fill=\"{disc}\"/>");
        for (int i = 0; i < Ticks; i++)
        {
            (float sin, float cos) = MathF.SinCos(2 * MathF.PI * i / Ticks);
            float from = Radius + 14, to = from + 6 + 16 * MathF.Abs(MathF.Sin(0.35f * i));
            svg.Path($"M{X + from * cos:0.#} {Y + from * sin:0.#}L{X + to * cos:0.#} {Y + to * sin:0.#}", "none",
                "stroke=\"#FFC2E6\" stroke-opacity=\".7\" stroke-width=\"3\" stroke-linecap=\"round\"");
        }
        foreach ((int x, int y, int r) in (ReadOnlySpan<(int, int, int)>)[(250, 88, 14), (446, 110, 10), (392, 52, 8), (36, 120, 9)])
            svg.Path(ArtistPicture.Glint(x, y, r), "#fff", "opacity=\".9\"");
        // From the sides to the middle, two by two, and lower the further they stand outside.
        int behind = count - 1;
        for (int i = 0; i < behind; i++)
        {
            float side = behind == 1 ? 0.55f : 1 - i / 2 * 2f / behind;
            bool isLeft = i % 2 == 0 && behind > 1;
            Put(first + i + 1, X + (isLeft ? -168 : 168) * side, 122 + 56 * side, 0.42f, isLeft);
        }
        // Alone there is more room.
        (float down, float scale) = count == 1 ? (240, 0.74f) : (262, 0.58f);
        Put(first, 240, down, scale, facesLeft: false);
        return new(svg.ToSvg("0 0 504 424"), 1008, 848);

        void Put(int artist, float x, float y, float size, bool facesLeft)
        {
            svg.Add($"<g transform=\"translate({x} {y}) scale({(facesLeft ? -size : size)} {size})\">");
            ProfilePose.Draw(svg, ArtistLook.Of(artist, 0) with { HasHeadphones = false }, withMicrophone: artist == first);
            svg.Add("</g>");
        }
    }
}
