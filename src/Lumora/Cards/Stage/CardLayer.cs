namespace Lumora;

/// <summary>A picture that lies behind a card and is seen through it as through a window: it moves as the card is turned.</summary>
public sealed class CardLayer : RawImage
{
    /// <summary>Outlines within each other make pieces so small that nobody sees how flat they are.</summary>
    private const int Rings = 6;

    /// <summary>Drawn art, in place of a texture.</summary>
    public Sprite? Sprite;

    /// <summary>How far it lies behind the card.</summary>
    public float Depth;

    /// <summary>Of the whole picture; what is cut off by the card can be seen from the side. Without one it is as large as the card.</summary>
    public Vector2 Size;

    /// <summary>Of the picture's middle, from that of the card.</summary>
    public Vector2 Place;

    private readonly CardOutline outline = new();
    private Turn? turn;

    protected override void Draw(Painter painter, Color tint)
    {
        Rect area = CanvasNode!.Rect;
        Sprite? art = Sprite?.At(area.Size);
        if ((Texture ?? art?.Texture) is not { } texture)
            return;
        turn ??= Object.GetInParents<Turn>()!;
        Rect uv = Texture is null ? art!.Uv : new(0, 0, 1, 1);
        outline.Lay(area.Size, Radius);
        // From far aside nobody could see so deep: the room flattens.
        float depth = Depth * Math.Clamp(2 * MathF.Cos(turn.Angle * MathF.PI / 180), 0, 1);
        Vector2 size = Size == default ? area.Size : Size;
        Vector4 color = Painter.Premultiply(tint, Additive ? Blend.Additive : Blend.Alpha);
        Matrix4x4 toWorld = CanvasNode.LocalToWorld;
        Span<Vertex> corners = painter.AddQuads(texture, Rings * CardOutline.Steps);
        for (int ring = 0; ring < Rings; ring++)
            for (int i = 0; i < CardOutline.Steps; i++)
            {
                Vector2 here = outline.Places[i], next = outline.Places[(i + 1) % CardOutline.Steps];
                float inner = (float)ring / Rings, outer = (ring + 1f) / Rings;
                corners[0] = Corner(here * inner);
                corners[1] = Corner(here * outer);
                corners[2] = Corner(next * outer);
                corners[3] = Corner(next * inner);
                corners = corners[4..];
            }

        Vertex Corner(Vector2 point)
        {
            Vector3 place = Vector3.Transform(new(area.Center + point, 0), toWorld);
            Vector2 seen = ((depth == 0 ? point : turn.LookThrough(point, depth)) - Place) / size;
            return new(new(place.X, place.Y), color,
                new(uv.X + uv.Width * Math.Clamp(0.5f + seen.X, 0, 1), uv.Y + uv.Height * Math.Clamp(0.5f - seen.Y, 0, 1)));
        }
    }
}
