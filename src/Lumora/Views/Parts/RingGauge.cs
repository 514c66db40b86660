namespace Lumora;

/// <summary>A part of a ring, clockwise from the top, with round ends. It lies inside the edge of its rectangle.</summary>
public sealed class RingGauge : Graphic
{
    private const int Steps = 64, StepsOfEnd = 16;

    // Each place on the way has four corners: two at each edge, between which the colour fades out.
    private static readonly int[] Band = [.. Enumerable.Range(0, Steps)
        .SelectMany(static i => Enumerable.Range(4 * i, 3).SelectMany(static it => new[] { it, it + 1, it + 5, it + 5, it + 4, it }))];

    // The middle comes first, then two corners for each step.
    private static readonly int[] Disc = [.. Enumerable.Range(0, StepsOfEnd).SelectMany(static i =>
    {
        int inner = 1 + 2 * i, next = 1 + 2 * ((i + 1) % StepsOfEnd);
        return new[] { 0, inner, next, inner, inner + 1, next + 1, next + 1, next, inner };
    })];

    public float Thickness = 15;

    /// <summary>Those that the ring runs through, from its beginning to its end.</summary>
    public Color[] Colors = [Color.White];

    /// <summary>How much of the ring there is, 0 to 1.</summary>
    public float Value;

    /// <summary>The middle of the line at a part of the whole ring, in the space of this object.</summary>
    public Vector2 PlaceAt(float part) => Direction(part) * Radius;

    protected override void Draw(Painter painter, Color tint)
    {
        if (Value <= 0 || IsOutOfSight(painter))
            return;
        float value = Math.Min(Value, 1), edge = 0.5f / ScreenInfo.PixelScale, half = Thickness / 2;
        int steps = Math.Max((int)MathF.Ceiling(Steps * value), 1);
        Matrix4x4 toWorld = CanvasNode!.LocalToWorld;
        Span<Vertex> corners = painter.AddTriangles(null, 4 * (steps + 1), Band.AsSpan(0, 18 * steps));
        for (int i = 0; i <= steps; i++)
        {
            float part = (float)i / steps;
            Vector2 direction = Direction(part * value);
            Vector4 color = Painter.Premultiply(ColorAt(part) * tint);
            corners[4 * i] = Corner(direction * (Radius - half - edge), Vector4.Zero, toWorld);
            corners[4 * i + 1] = Corner(direction * (Radius - half + edge), color, toWorld);
            corners[4 * i + 2] = Corner(direction * (Radius + half - edge), color, toWorld);
            corners[4 * i + 3] = Corner(direction * (Radius + half + edge), Vector4.Zero, toWorld);
        }
        if (value >= 1)
            return;
        DrawEnd(painter, PlaceAt(0), Painter.Premultiply(ColorAt(0) * tint), toWorld, edge);
        DrawEnd(painter, PlaceAt(value), Painter.Premultiply(ColorAt(1) * tint), toWorld, edge);
    }

    private float Radius => Math.Min(CanvasNode!.Size.X, CanvasNode.Size.Y) / 2 - Thickness / 2;

    private void DrawEnd(Painter painter, Vector2 place, Vector4 color, in Matrix4x4 toWorld, float edge)
    {
        Span<Vertex> corners = painter.AddTriangles(null, 1 + 2 * StepsOfEnd, Disc);
        corners[0] = Corner(place, color, toWorld);
        for (int i = 0; i < StepsOfEnd; i++)
        {
            Vector2 direction = Direction((float)i / StepsOfEnd);
            corners[1 + 2 * i] = Corner(place + direction * (Thickness / 2 - edge), color, toWorld);
            corners[2 + 2 * i] = Corner(place + direction * (Thickness / 2 + edge), Vector4.Zero, toWorld);
        }
    }

    private Vertex Corner(Vector2 place, Vector4 color, in Matrix4x4 toWorld) =>
        new(Vector2.Transform(CanvasNode!.Rect.Center + place, toWorld), color, default);

    private Color ColorAt(float part)
    {
        float at = part * (Colors.Length - 1);
        int index = Math.Min((int)at, Colors.Length - 2);
        return index < 0 ? Colors[0] : Color.Lerp(Colors[index], Colors[index + 1], at - index);
    }

    private static Vector2 Direction(float part)
    {
        (float sin, float cos) = MathF.SinCos(part * MathF.Tau);
        return new(sin, cos);
    }
}
