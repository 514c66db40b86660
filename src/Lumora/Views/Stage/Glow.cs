namespace Lumora;

/// <summary>An ellipse of light in its rectangle.</summary>
public sealed class Glow : StageLight
{
    protected override void Draw(Painter painter, Color tint)
    {
        if (IsOutOfSight(painter))
            return;
        Sprite shape = LightShape.Glow.Sprite;
        painter.Quad(shape.Texture, CanvasNode!.Rect, shape.Uv, tint, Node.LocalToWorld);
    }
}
