namespace Lumora;

/// <summary>An ellipse of light in its rectangle.</summary>
public sealed class Glow : StageLight
{
    protected override void Draw(Painter painter, Color tint)
    {
        if (IsOutOfSight(painter))
            return;
        Sprite shape = LightShape.Glow.Sprite;
        // Where the window shows more than the screen, light fades out there, too, in place of ending at the screen's edge.
        painter.PushClip(CanvasNode!.WorldRect, reachesWindow: true);
        painter.Quad(shape.Texture, CanvasNode.Rect, shape.Uv, tint, Node.LocalToWorld);
        painter.PopClip();
    }
}
