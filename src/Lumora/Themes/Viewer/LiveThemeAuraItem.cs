using System.Runtime.InteropServices;

namespace Lumora;

/// <summary>Sparks in the colour of a theme that fly round its card.</summary>
public sealed class LiveThemeAuraItem : StageLight
{
    public Sprite Sprite = null!;

    public int Count = 44;

    /// <summary>How far from the middle they are born, and how large they are.</summary>
    public Vector2 Distance = new(190, 430), Size = new(6, 18);

    /// <summary>Their way in a life, y down.</summary>
    public Vector2 Drift;

    /// <summary>Degrees that they go round the middle in a life.</summary>
    public float Orbit;

    public float Seconds = 5;

    /// <param name="Angle">Where it is born, seen from the middle.</param>
    /// <param name="Born">Part of its life that it is ahead of the others.</param>
    private readonly record struct Mote(float Angle, float Distance, float Size, float Seconds, float Born);

    private readonly List<Mote> motes = [];

    protected override void Awake()
    {
        Random random = new(11);
        for (int i = 0; i < Count; i++)
            motes.Add(new(Between(0, 2 * MathF.PI), Between(Distance.X, Distance.Y), Between(Size.X, Size.Y), Seconds * Between(0.7f, 1.4f), Between(0, 1)));

        float Between(float from, float to) => from + (to - from) * (float)random.NextDouble();
    }

    protected override void Draw(Painter painter, Color tint)
    {
        Sprite spark = Sprite.At(new(Size.Y)), spot = LightShape.Spot.Sprite;
        Matrix3x2 toWorld = ToWorld;
        Vector2 middle = CanvasNode!.Size / 2;
        Vector4 light = Painter.Premultiply(tint), white = Painter.Premultiply(Color.Lerp(tint, Color.White, 0.7f).WithAlpha(tint.A));
        foreach (ref readonly Mote it in CollectionsMarshal.AsSpan(motes))
        {
            float life = (float)((Time / it.Seconds + it.Born) % 1), shine = MathF.Sin(MathF.PI * life);
            (float sin, float cos) = MathF.SinCos(it.Angle + Orbit * (life - 0.5f) * MathF.PI / 180);
            Vector2 place = middle + new Vector2(cos, sin) * it.Distance + Drift * (life - 0.5f);
            Lay(spot, place, 2.4f * it.Size, light * (0.7f * shine));
            Lay(spark, place, it.Size * (0.6f + 0.4f * shine), white * shine);
        }

        void Lay(Sprite shape, Vector2 place, float size, Vector4 color) => Put(painter.AddQuads(shape.Texture, 1), shape.Uv,
            Vector2.Transform(place, toWorld), Vector2.TransformNormal(new(size / 2, 0), toWorld), Vector2.TransformNormal(new(0, size / 2), toWorld), color);
    }
}
