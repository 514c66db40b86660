namespace Lumora;

/// <summary>A beam of light from the node's place: as wide at its end as its angle says, and fading on its way.</summary>
public sealed class StageBeam : FieldGraphic
{
    /// <summary>Pictures are stretched evenly over a piece, a wedge is not even: pieces grow by no more than this.</summary>
    private const float Growth = 1.2f;

    private const float Nearest = 4f;

    /// <summary>Degrees below the horizon to the right; above 90 to the left.</summary>
    public float Direction;

    /// <summary>Degrees from edge to edge.</summary>
    public float Spread;

    public float Length;

    protected override int CalcVertexCapacity() => (int)MathF.Ceiling(MathF.Log(Length / Nearest, Growth)) * 4;

    protected override void OnFill(BetterList<Vector3> verts, BetterList<Vector2> uvs, BetterList<Color32> cols)
    {
        Vector2 left = Along(Direction - Spread / 2f), right = Along(Direction + Spread / 2f);
        float v = outerUV.Center.Y;
        for (float from = Nearest, to; from < Length; from = to)
        {
            to = MathF.Min(from * Growth, Length);
            Span<Vector3> places = verts.AddSlots(4);
            (places[0], places[1], places[2], places[3]) = (new(right * from, 0f), new(right * to, 0f), new(left * to, 0f), new(left * from, 0f));
            Span<Vector2> points = uvs.AddSlots(4);
            points[0] = points[1] = new(outerUV.XMax, v);
            points[2] = points[3] = new(outerUV.XMin, v);
            Span<Color32> colors = cols.AddSlots(4);
            colors[0] = colors[3] = ColorAt(from);
            colors[1] = colors[2] = ColorAt(to);
        }
    }

    private Color ColorAt(float distance)
    {
        float left = 1f - distance / Length;
        return color.WithAlpha(color.A * left * left);
    }

    private static Vector2 Along(float degrees)
    {
        (float sin, float cos) = MathF.SinCos(float.DegreesToRadians(degrees));
        return new(cos, -sin);
    }
}
