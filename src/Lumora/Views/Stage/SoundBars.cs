namespace Lumora;

/// <summary>A few bars that grow with what is heard.</summary>
public sealed class SoundBars : StageLight
{
    /// <summary>Share of the height that each bar has in silence.</summary>
    public float[] Lengths = [0.34f, 0.72f, 1, 0.56f, 0.28f];

    private SoundLevel sound;

    protected override void Draw(Painter painter, Color tint)
    {
        float level = sound.At(Time);
        Sprite shape = LightShape.Stick.Sprite;
        Rect uv = shape.Uv;
        Matrix3x2 toWorld = ToWorld;
        Vector2 size = CanvasNode!.Size;
        Vector4 color = Painter.Premultiply(tint);
        float width = size.X / (2 * Lengths.Length - 1);
        Span<Vertex> corners = painter.AddQuads(shape.Texture, Lengths.Length);
        for (int i = 0; i < Lengths.Length; i++)
        {
            // Neighbours do not do the same.
            float wave = 0.5f + 0.5f * (float)Math.Sin(Time * 7 + i * 2.1), half = size.Y / 2 * Lengths[i] * (1 - 0.45f * level * wave);
            Put(corners[(4 * i)..], uv, Vector2.Transform(new((2 * i + 0.5f) * width, size.Y / 2), toWorld),
                Vector2.TransformNormal(new(width / 2, 0), toWorld), Vector2.TransformNormal(new(0, half), toWorld), color);
        }
    }
}
