namespace Lumora;

/// <summary>A star of light that comes and goes.</summary>
public sealed class Spark : StageLight
{
    public Sprite Sprite = null!;

    /// <summary>Seconds there and back.</summary>
    public float Period = 2.4f;

    /// <summary>Seconds by which it comes later than others.</summary>
    public float Delay;

    protected override void Draw(Painter painter, Color tint)
    {
        Rect area = CanvasNode!.Rect;
        Sprite shown = Sprite.At(area.Size);
        tint.A *= 0.65f + 0.35f * (float)Math.Cos((Time - Delay) * 2 * Math.PI / Period);
        painter.Quad(shown.Texture, area, shown.Uv, tint, Node.LocalToWorld);
    }
}
