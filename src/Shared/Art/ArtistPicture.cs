namespace Lumora.Art;

/// <summary>Draws artists as SVG: on a card of 200 x 284, or as a round face for profiles.</summary>
public static class ArtistPicture
{
    private const int Width = 200, Height = 284;

    /// <summary>The picture of a card, without frame, letter and stars.</summary>
    public static string Card(in ArtistLook look)
    {
        SvgText svg = new();
        Motif.Draw(svg, look);
        Stand(svg, look);
        return svg.ToSvg($"0 0 {Width} {Height}");
    }

    /// <summary>What lies behind the artist of a card, alone.</summary>
    public static string Backdrop(in ArtistLook look)
    {
        SvgText svg = new();
        Motif.Draw(svg, look);
        return svg.ToSvg($"0 0 {Width} {Height}");
    }

    /// <summary>The artist of a card, alone.</summary>
    /// <param name="look">The artist.</param>
    /// <param name="wider">How much larger than a card it is: an artist who moves behind the frame shows what is cut off there.</param>
    public static string CutOut(in ArtistLook look, float wider = 1)
    {
        SvgText svg = new();
        Stand(svg, look);
        Vector2 size = new Vector2(Width, Height) * wider, corner = (new Vector2(Width, Height) - size) / 2;
        return svg.ToSvg($"{corner.X} {corner.Y} {size.X} {size.Y}");
    }

    /// <summary>The face on a plain sky, for round profile pictures.</summary>
    public static string Face(in ArtistLook look)
    {
        SvgText svg = new();
        svg.Add($"<rect x=\"-170\" y=\"-210\" width=\"400\" height=\"400\" fill=\"{svg.Gradient(look.Sky, 0.2f, 0, 0.8f, 1)}\"/>");
        ProfilePose.Draw(svg, look, withMicrophone: false);
        return svg.ToSvg("-170 -210 400 400");
    }

    /// <summary>Adds the artist to a drawing, in the pose of the look.</summary>
    /// <param name="withMicrophone">Only in profile: the other poses have what they need.</param>
    public static void Singer(SvgText svg, in ArtistLook look, bool withMicrophone)
    {
        switch (look.Pose)
        {
            case Pose.Song:
                SongPose.Draw(svg, look);
                break;
            case Pose.Wave:
                WavePose.Draw(svg, look);
                break;
            case Pose.Front:
                FrontPose.Draw(svg, look);
                break;
            default:
                ProfilePose.Draw(svg, look, withMicrophone);
                break;
        }
    }

    /// <summary>A spark with four points and hollow sides.</summary>
    public static string Glint(float x, float y, float r) => $"M{x} {y - r}Q{x} {y} {x + r} {y}Q{x} {y} {x} {y + r}Q{x} {y} {x - r} {y}Q{x} {y} {x} {y - r}Z";

    /// <summary>Puts the artist where the pose has its place on a card.</summary>
    private static void Stand(SvgText svg, in ArtistLook look)
    {
        // What reaches far up or aside must not lie under the letter: a bun, a tail, a hand.
        bool facesLeft = (look.Hair, look.Pose) switch
        {
            ("bun", Pose.Front) or ("pony", Pose.Front) => false,
            ("bun", _) => true,
            _ => look.FacesLeft,
        };
        // The bun needs the room that an arm would take.
        bool hasMicrophone = look.HasMicrophone && look.Hair != "bun";
        string place = look.Pose switch
        {
            Pose.Song => "translate(74 128) scale(.45)",
            Pose.Wave => $"translate(87 {(facesLeft ? 134 : 114)}) scale(.38)",
            Pose.Front => "translate(98 112) scale(.465)",
            _ => hasMicrophone ? "translate(73 134) scale(.505)" : "translate(88 138) scale(.52)",
        };
        svg.Add($"<g transform=\"{(facesLeft ? "translate(200 0) scale(-1 1) " : "")}{place}\">");
        Singer(svg, look, hasMicrophone);
        svg.Add("</g>");
    }
}
