using System.Runtime.InteropServices;

namespace Lumora;

/// <summary>Points of dust that drift up through the light, and a few discs of light out of focus at the sides of the screen.</summary>
public sealed class Dust : StageLight
{
    /// <summary>Colours of the discs.</summary>
    public Color[] Colors = [Color.White];

    public int Points = 70;

    public int Discs = 8;

    /// <summary>The dust stays above this line.</summary>
    public float Floor = 620;

    /// <param name="Way">Each one appears, drifts so far and fades, again and again.</param>
    /// <param name="Born">Part of its life that it is ahead of the others.</param>
    private readonly record struct Mote(bool IsDisc, Vector2 Start, Vector2 Way, float Radius, float Seconds, float Born, Vector4 Light);

    private readonly List<Mote> motes = [];

    protected override void Awake()
    {
        Random random = new(3);
        float width = ScreenInfo.Width, height = ScreenInfo.Height;
        for (int i = 0; i < Discs; i++)
        {
            // Left and right in turn: the middle belongs to what the screen is about.
            float x = Between(30, 300);
            motes.Add(new(true, new(i % 2 == 0 ? x : width - x, Between(120, height - 40)), new(Between(-20, 20), -Between(20, 60)), Between(14, 52),
                Between(14, 24), Between(0, 1), Painter.Premultiply(Colors[i % Colors.Length].WithAlpha(Between(0.14f, 0.22f)))));
        }
        for (int i = 0; i < Points; i++)
            motes.Add(new(false, new(Between(0, width), Between(20, Floor)), new(Between(-30, 30), -Between(20, 90)), Between(2, 4.8f),
                Between(8, 16), Between(0, 1), Painter.Premultiply(Color.White.WithAlpha(Between(0.4f, 1)))));

        float Between(float from, float to) => from + (to - from) * (float)random.NextDouble();
    }

    protected override void Draw(Painter painter, Color tint)
    {
        Sprite disc = LightShape.Disc.Sprite, spot = LightShape.Spot.Sprite;
        Matrix3x2 toWorld = ToWorld;
        Vector4 light = Painter.Premultiply(tint);
        foreach (ref readonly Mote it in CollectionsMarshal.AsSpan(motes))
        {
            float life = (float)((Time / it.Seconds + it.Born) % 1);
            // The two may lie on different pages of the atlas.
            Sprite shape = it.IsDisc ? disc : spot;
            Put(painter.AddQuads(shape.Texture, 1), shape.Uv, Vector2.Transform(it.Start + it.Way * life, toWorld),
                Vector2.TransformNormal(new(it.Radius, 0), toWorld), Vector2.TransformNormal(new(0, it.Radius), toWorld),
                it.Light * light * MathF.Sin(MathF.PI * life));
        }
    }
}
