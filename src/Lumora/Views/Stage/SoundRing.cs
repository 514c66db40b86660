namespace Lumora;

/// <summary>Ticks of light round a middle that grow with what is heard.</summary>
public sealed class SoundRing : StageLight
{
    public int Ticks = 132;

    public float Radius = 286;

    public float Width = 5;

    /// <summary>Lengths in silence and at the loudest.</summary>
    public Vector2 Length = new(8, 48);

    /// <summary>How far down the ring reaches, seen from its middle.</summary>
    public float Floor = 232;

    private SoundLevel sound;

    protected override void Draw(Painter painter, Color tint)
    {
        float level = sound.At(Time);
        Sprite shape = LightShape.Stick.Sprite;
        Rect uv = shape.Uv;
        Matrix3x2 toWorld = ToWorld;
        Vector4 color = Painter.Premultiply(tint);
        Vector2 middle = CanvasNode!.Size / 2;
        float time = (float)(Time % 1000);
        for (int i = 0; i < Ticks; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * 2 * MathF.PI / Ticks);
            if (sin * Radius > Floor)
                continue;
            // Two slow waves run round the ring against each other, so that no two ticks do the same.
            float wave = MathF.Abs(MathF.Sin(i * 0.19f + time * 0.7f) * MathF.Cos(i * 0.071f - time * 0.4f));
            Vector2 way = new(cos, sin);
            float half = (Length.X + (Length.Y - Length.X) * wave * (0.25f + 0.75f * level)) / 2;
            Put(painter.AddQuads(shape.Texture, 1), uv, Vector2.Transform(middle + way * (Radius + half), toWorld),
                Vector2.TransformNormal(new Vector2(-sin, cos) * Width / 2, toWorld), Vector2.TransformNormal(way * half, toWorld), color);
        }
    }
}
