namespace Lumora;

/// <summary>A picture that lies behind a card and is seen through it as through a window: it moves as the card is turned.</summary>
public sealed class CardLayer : RawImage
{
    /// <summary>Outlines within each other make pieces so small that nobody sees how flat they are.</summary>
    private const int Rings = 6, StepsOfCorner = 6, StepsOfSide = 6, Steps = 4 * (StepsOfCorner + StepsOfSide);

    /// <summary>How far it lies behind the card.</summary>
    public float Depth;

    /// <summary>Of the whole picture; what is cut off by the card can be seen from the side.</summary>
    public Vector2 Size;

    /// <summary>Of the picture's middle, from that of the card.</summary>
    public Vector2 Place;

    private readonly Vector2[] outline = new Vector2[Steps];
    private Vector2 outlined;
    private Turn? turn;

    protected override void Draw(Painter painter, Color tint)
    {
        if (Texture is null)
            return;
        turn ??= Object.GetInParents<Turn>()!;
        Rect area = CanvasNode!.Rect;
        if (outlined != area.Size)
            LayOut(area.Size);
        Vector4 color = Painter.Premultiply(tint, Additive ? Blend.Additive : Blend.Alpha);
        Matrix4x4 toWorld = CanvasNode.LocalToWorld;
        Span<Vertex> corners = painter.AddQuads(Texture, Rings * Steps);
        for (int ring = 0; ring < Rings; ring++)
            for (int i = 0; i < Steps; i++)
            {
                Vector2 here = outline[i], next = outline[(i + 1) % Steps];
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
            Vector2 seen = (turn!.LookThrough(point, Depth) - Place) / Size;
            return new(new(place.X, place.Y), color, new(Math.Clamp(0.5f + seen.X, 0, 1), Math.Clamp(0.5f - seen.Y, 0, 1)));
        }
    }

    /// <summary>The rounded edge of the card.</summary>
    private void LayOut(Vector2 size)
    {
        outlined = size;
        Vector2 room = size / 2 - new Vector2(Radius);
        for (int corner = 0, i = 0; corner < 4; corner++)
        {
            Vector2 middle = room * new Vector2(corner is 0 or 3 ? 1 : -1, corner < 2 ? 1 : -1);
            for (int step = 0; step < StepsOfCorner; step++)
            {
                (float sin, float cos) = MathF.SinCos((corner + step / (StepsOfCorner - 1f)) * MathF.PI / 2);
                outline[i++] = middle + Radius * new Vector2(cos, sin);
            }
            // The side that follows.
            Vector2 from = outline[i - 1], way = corner switch { 0 => new(-2 * room.X, 0), 1 => new(0, -2 * room.Y), 2 => new(2 * room.X, 0), _ => new(0, 2 * room.Y) };
            for (int step = 1; step <= StepsOfSide; step++)
                outline[i++] = from + way * (step / (StepsOfSide + 1f));
        }
    }
}
