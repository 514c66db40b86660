using System.Runtime.InteropServices;

namespace Lumora;

/// <summary>The crowd before a stage of the whole screen: rows of light sticks that swing with the music.</summary>
public sealed class LightSticks : StageLight
{
    private const float Degree = MathF.PI / 180;

    public int Rows = 15;

    /// <summary>Of all sticks.</summary>
    public float Scale = 1;

    /// <summary>How white their hearts are.</summary>
    public float Paleness = 0.68f;

    /// <summary>Line of the farthest row, and how far below it the nearest one stands.</summary>
    public float Horizon = 664, Depth = 270;

    /// <summary>Half the width of the aisle at the horizon; 0 for none.</summary>
    public float Aisle = 30;

    /// <summary>Each stick takes one of them.</summary>
    public Color[] Colors = [Color.White];

    /// <summary>Beats a minute of the music that plays.</summary>
    public float Tempo = 120;

    /// <summary>Degrees to either side.</summary>
    public float Swing = 8;

    /// <param name="Hand">Where it is held.</param>
    /// <param name="Late">Part of the swing by which it lags behind the others.</param>
    private readonly record struct Stick(Vector2 Hand, Vector2 Size, float Tilt, float Late, float GlowRadius, Vector4 Light, Vector4 Glow);

    private readonly List<Stick> sticks = [];

    private double last = -1, seconds;

    /// <summary>Where the music is; without music the crowd counts for itself.</summary>
    private static double Seconds
        => !Setting.IsLowQuality && BgmPlayer.GetAt(0) is { Handle: >= 0 } music && MiniAudioCS.GetSecTime(music.Handle) is > 0 and var seconds
            ? seconds : Time;

    protected override void Awake()
    {
        // Always the same crowd.
        Random random = new(7);
        for (int row = 0; row < Rows; row++)
            PlaceRow(row / (Rows - 1f), random);
    }

    protected override void Draw(Painter painter, Color tint)
    {
        Sprite stick = LightShape.Stick.Sprite, spot = LightShape.Spot.Sprite;
        Rect stickUv = stick.Uv, spotUv = spot.Uv;
        Matrix3x2 toWorld = ToWorld;
        Vector4 light = new(tint.R * tint.A, tint.G * tint.A, tint.B * tint.A, tint.A);
        // The music runs on while the lights stand still.
        if (last != Time)
            (last, seconds) = (Time, Seconds);
        // To one side on each beat.
        float swing = (float)(seconds * Tempo / 60 % 2) * MathF.PI;
        // The two shapes may lie on different pages of the atlas.
        Span<Vertex> corners = painter.AddQuads(spot.Texture, sticks.Count);
        foreach (ref readonly Stick it in CollectionsMarshal.AsSpan(sticks))
        {
            // The glow is so soft that nobody sees it stand still.
            Put(corners, spotUv, Vector2.Transform(it.Hand - new Vector2(0, it.Size.Y), toWorld), Vector2.TransformNormal(new(it.GlowRadius, 0), toWorld),
                Vector2.TransformNormal(new(0, it.GlowRadius), toWorld), it.Glow * light);
            corners = corners[4..];
        }
        corners = painter.AddQuads(stick.Texture, sticks.Count);
        foreach (ref readonly Stick it in CollectionsMarshal.AsSpan(sticks))
        {
            (float sin, float cos) = MathF.SinCos(it.Tilt + Swing * Degree * MathF.Cos(swing - it.Late));
            Vector2 up = new Vector2(sin, -cos) * it.Size.Y, side = new Vector2(cos, sin) * it.Size.X;
            Put(corners, stickUv, Vector2.Transform(it.Hand + up, toWorld), Vector2.TransformNormal(side, toWorld), Vector2.TransformNormal(-up, toWorld),
                it.Light * light);
            corners = corners[4..];
        }
    }

    /// <param name="near">0 for the farthest row, 1 for the nearest.</param>
    private void PlaceRow(float near, Random random)
    {
        float y = Horizon + Depth * MathF.Pow(near, 1.35f), gap = 15 + 54 * near, alpha = 0.95f * MathF.Pow(1 - near, 0.8f) + 0.1f;
        float middle = ScreenInfo.Width / 2f, aisle = Aisle > 0 ? Aisle + 2.5f * (y - Horizon) : -1;
        for (float x = gap * Between(-0.5f, 0.5f); x < ScreenInfo.Width + gap; x += gap)
        {
            Vector2 place = new(x + gap * Between(-0.3f, 0.3f), y + (3 + 10 * near) * Between(-1, 1));
            Color color = Colors[random.Next(Colors.Length)];
            // Half of the size: that is what a quad reaches from its middle.
            Vector2 size = new Vector2(1.6f + 3.6f * near, 3 + 25 * near) * Scale / 2;
            if (MathF.Abs(place.X - middle) > aisle)
                sticks.Add(new(place + new Vector2(0, size.Y), size, Between(-18, 18) * Degree, Between(0, 0.9f), (6.4f + 28.8f * near) * Scale,
                    Painter.Premultiply(Color.Lerp(color, Color.White, Paleness).WithAlpha(alpha)), Painter.Premultiply(color.WithAlpha(0.6f * alpha))));
        }

        float Between(float from, float to) => from + (to - from) * (float)random.NextDouble();
    }
}
