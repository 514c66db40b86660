namespace Lumora;

/// <summary>A beam with soft sides that falls from a lamp above the stage and sways around it.</summary>
public sealed class Beam : StageLight
{
    /// <summary>
    /// Cuts from the lamp to the far end. They lie closer where the beam widens fast: each piece must be nearly straight,
    /// or its two triangles would show.
    /// </summary>
    private static readonly float[] Cuts = [0, 0.02f, 0.045f, 0.08f, 0.125f, 0.185f, 0.26f, 0.35f, 0.45f, 0.58f, 0.72f, 0.86f, 1];

    /// <summary>Where the lamp is.</summary>
    public Vector2 From;

    /// <summary>The middle of the far end.</summary>
    public Vector2 To;

    public float LampWidth = 18;

    public float EndWidth = 300;

    /// <summary>Degrees to either side.</summary>
    public float Sway = 3;

    /// <summary>Seconds there and back.</summary>
    public float Period = 6;

    /// <summary>Seconds by which it sways later than others.</summary>
    public float Delay;

    protected override void Draw(Painter painter, Color tint)
    {
        float turn = Sway * MathF.PI / 180 * (float)Math.Sin((Time - Delay) * 2 * Math.PI / Period);
        Vector2 way = Vector2.TransformNormal(To - From, Matrix3x2.CreateRotation(turn)), side = Vector2.Normalize(new(-way.Y, way.X));
        Matrix3x2 toWorld = ToWorld;
        Sprite shape = LightShape.Beam.Sprite;
        Rect uv = shape.Uv;
        Vector4 color = Painter.Premultiply(tint);
        Span<Vertex> corners = painter.AddQuads(shape.Texture, 2 * (Cuts.Length - 1));
        (Vertex Left, Vertex Middle, Vertex Right) above = default;
        for (int i = 0; i < Cuts.Length; i++)
        {
            Vector2 middle = From + way * Cuts[i], reach = side * (LampWidth + (EndWidth - LampWidth) * Cuts[i]) / 2;
            Vector4 light = color * (1 - Cuts[i]);
            var here = (Left: Corner(middle - reach, uv.XMin), Middle: Corner(middle, uv.Center.X), Right: Corner(middle + reach, uv.XMax));
            if (i > 0)
            {
                (corners[0], corners[1], corners[2], corners[3]) = (above.Left, above.Middle, here.Middle, here.Left);
                (corners[4], corners[5], corners[6], corners[7]) = (above.Middle, above.Right, here.Right, here.Middle);
                corners = corners[8..];
            }
            above = here;

            Vertex Corner(Vector2 place, float u) => new(Vector2.Transform(place, toWorld), light, new(u, uv.Center.Y));
        }
    }
}
