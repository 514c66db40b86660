namespace Lumora;

/// <summary>What a card in space has besides its two faces: its edge, as thick as it is, and the light round it.</summary>
public sealed class CardBody : Graphic
{
    /// <summary>The light in rings: how far out each ends, and how much is left of it there.</summary>
    private static readonly (float Out, float Alpha)[] Fading = [(0, 1), (0.12f, 0.62f), (0.3f, 0.3f), (0.58f, 0.09f), (1, 0)];

    public float Radius, Thickness;

    /// <summary>The edge beside the face that is seen, and behind it.</summary>
    public Color Near, Far;

    public Color Light;

    /// <summary>How far the light reaches.</summary>
    public float Reach;

    private readonly CardOutline outline = new();

    /// <summary>The front of the card.</summary>
    [NotInLayout] public Turn? Front;

    protected override void Draw(Painter painter, Color tint)
    {
        if (Front is null)
            return;
        outline.Lay(CanvasNode!.Size, Radius);
        Span<Vector3> points = stackalloc Vector3[CardOutline.Steps];
        Span<Vector2> before = stackalloc Vector2[CardOutline.Steps], behind = stackalloc Vector2[CardOutline.Steps];
        Span<Vector2> ways = stackalloc Vector2[CardOutline.Steps];
        Matrix4x4 toWorld = CanvasNode.LocalToWorld;
        (float sin, float cos) = MathF.SinCos(Front.Angle * MathF.PI / 180);
        for (int i = 0; i < points.Length; i++)
        {
            Vector2 way = outline.Ways[i] * new Vector2(cos < 0 ? -1 : 1, 1), place = outline.Places[i];
            ways[i] = new(way.X * toWorld.M11 + way.Y * toWorld.M21, way.X * toWorld.M12 + way.Y * toWorld.M22);
            // From the side both of its halves shine as high as the nearer one.
            float nearer = (Turn.Distance + place.X * sin) / (Turn.Distance - CanvasNode.Size.X / 2 * MathF.Abs(sin));
            points[i] = new(place.X, place.Y * (1 + (nearer - 1) * Math.Max(1 - 7 * MathF.Abs(cos), 0)), 0);
        }
        Front.See(points, before);
        DrawLight(painter, tint, before, ways, Math.Min(4 * MathF.Abs(cos), 0.95f));
        See(points, Thickness / 2, before);
        See(points, -Thickness / 2, behind);
        DrawEdge(painter, tint, before, behind, ways, (cos + 1) / 2);
    }

    private void See(Span<Vector3> points, float height, Span<Vector2> seen)
    {
        for (int i = 0; i < points.Length; i++)
            points[i] = new(outline.Places[i], height);
        Front!.See(points, seen);
    }

    /// <param name="open">How much of the middle the card covers in any case.</param>
    private void DrawLight(Painter painter, Color tint, Span<Vector2> edge, Span<Vector2> ways, float open)
    {
        Vector4 light = Painter.Premultiply(Light * tint);
        Span<Vertex> corners = painter.AddQuads(null, Fading.Length * ways.Length);
        Vector2 middle = (edge[0] + edge[ways.Length / 2]) / 2;
        for (int i = 0; i < ways.Length; i++)
        {
            int next = (i + 1) % ways.Length;
            corners[0] = new(edge[i], light, default);
            corners[1] = new(edge[next], light, default);
            corners[2] = new(Vector2.Lerp(middle, edge[next], open), light, default);
            corners[3] = new(Vector2.Lerp(middle, edge[i], open), light, default);
            corners = corners[4..];
        }
        for (int ring = 1; ring < Fading.Length; ring++)
            for (int i = 0; i < ways.Length; i++)
            {
                int next = (i + 1) % ways.Length;
                (float inner, float strong) = Fading[ring - 1];
                (float outer, float weak) = Fading[ring];
                corners[0] = new(edge[i] + ways[i] * (inner * Reach), light * strong, default);
                corners[1] = new(edge[i] + ways[i] * (outer * Reach), light * weak, default);
                corners[2] = new(edge[next] + ways[next] * (outer * Reach), light * weak, default);
                corners[3] = new(edge[next] + ways[next] * (inner * Reach), light * strong, default);
                corners = corners[4..];
            }
    }

    /// <param name="share">1 when the front is seen, 0 for the back.</param>
    private void DrawEdge(Painter painter, Color tint, Span<Vector2> before, Span<Vector2> behind, Span<Vector2> ways, float share)
    {
        // It flashes when it is turned towards the eye.
        float flash = 0.55f * MathF.Pow(1 - MathF.Abs(2 * share - 1), 2);
        Vector4 ofFront = Painter.Premultiply(Color.Lerp(Color.Lerp(Far, Near, share), Color.White, flash) * tint);
        Vector4 ofBack = Painter.Premultiply(Color.Lerp(Color.Lerp(Near, Far, share), Color.White, flash) * tint);
        float pixel = 1 / ScreenInfo.PixelScale;
        for (int i = 0; i < ways.Length; i++)
        {
            int next = (i + 1) % ways.Length;
            Vector2 along = before[next] - before[i], across = behind[i] - before[i];
            // What lies on the far side is covered by the face.
            if (along.X * across.Y - along.Y * across.X > 0)
                continue;
            Span<Vertex> corners = painter.AddQuads(null, 2);
            corners[0] = new(before[i], ofFront, default);
            corners[1] = new(before[next], ofFront, default);
            corners[2] = new(behind[next], ofBack, default);
            corners[3] = new(behind[i], ofBack, default);
            // It fades out over a pixel, so that it is smooth.
            Span<Vector2> outer = share > 0.5f ? behind : before;
            Vector4 color = share > 0.5f ? ofBack : ofFront;
            corners[4] = new(outer[i], color, default);
            corners[5] = new(outer[next], color, default);
            corners[6] = new(outer[next] + ways[next] * pixel, default, default);
            corners[7] = new(outer[i] + ways[i] * pixel, default, default);
        }
    }
}
