namespace Lumora;

/// <summary>The metal frame of a card: its colours run along it as the card is turned.</summary>
public sealed class CardRim : Graphic
{
    public float Radius, Width;

    /// <summary>What its shadow makes of the picture, and how far it falls.</summary>
    public Color Shade;
    public float Shadow = 26;

    /// <summary>From the upper left to the lower right, and back from there as it is turned.</summary>
    public Color[] Colors = [Color.White];

    /// <summary>How many colours they run on with each degree.</summary>
    public float Flow = 0.03f;

    private readonly CardOutline outline = new();
    private Turn? turn;

    protected override void Draw(Painter painter, Color tint)
    {
        turn ??= Object.GetInParents<Turn>()!;
        Rect area = CanvasNode!.Rect;
        outline.Lay(area.Size, Radius);
        Matrix4x4 toWorld = CanvasNode.LocalToWorld;
        // Both edges fade out over a pixel.
        float pixel = 0.5f / ScreenInfo.PixelScale;
        Vector4 shade = Painter.Premultiply(Shade * tint);
        ReadOnlySpan<(float In, float Alpha, bool IsShadow)> rings =
        [
            (Width + Shadow, 0, true), (Width + Shadow / 3, 0.33f, true), (Width - pixel, 1, true),
            (-pixel, 0, false), (pixel, 1, false), (Width - pixel, 1, false), (Width + pixel, 0, false),
        ];
        Span<Vertex> corners = painter.AddQuads(null, (rings.Length - 1) * CardOutline.Steps);
        Vector4 first = ColorAt(0), here = first;
        for (int i = 0; i < CardOutline.Steps; i++)
        {
            int next = (i + 1) % CardOutline.Steps;
            Vector4 there = next == 0 ? first : ColorAt(next);
            for (int ring = 1; ring < rings.Length; ring++)
            {
                corners[0] = Corner(i, rings[ring - 1], here);
                corners[1] = Corner(next, rings[ring - 1], there);
                corners[2] = Corner(next, rings[ring], there);
                corners[3] = Corner(i, rings[ring], here);
                corners = corners[4..];
            }
            here = there;
        }

        Vertex Corner(int at, (float In, float Alpha, bool IsShadow) ring, Vector4 color) => new(
            Vector2.Transform(area.Center + outline.Places[at] - outline.Ways[at] * ring.In, toWorld), (ring.IsShadow ? shade : color) * ring.Alpha, default);

        Vector4 ColorAt(int at)
        {
            Vector2 place = outline.Places[at] / area.Size;
            float last = Colors.Length - 1, round = 2 * last, along = (place.X - place.Y + 1) / 2 * last + turn.Angle * Flow;
            along = last - MathF.Abs((along % round + round) % round - last);
            int color = Math.Clamp((int)along, 0, Colors.Length - 2);
            return Painter.Premultiply(Color.Lerp(Colors[color], Colors[color + 1], along - color) * tint);
        }
    }
}
