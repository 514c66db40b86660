using SkiaSharp;

namespace Lumora;

/// <summary>One of the soft white pictures of which all light on a stage is made. They lie together in the shared atlas.</summary>
internal sealed class LightShape
{
    /// <summary>Falls from the middle to nothing at the edge.</summary>
    public static readonly LightShape Glow = new("Glow", 128, 128, static (x, y) => MathF.Pow(Inside(x, y), 1.7f));

    /// <summary>The same with a brighter heart, for small lights.</summary>
    public static readonly LightShape Spot = new("Spot", 48, 48, static (x, y) => MathF.Pow(Inside(x, y), 2.5f));

    /// <summary>A light far out of focus: an even disc with a soft edge.</summary>
    public static readonly LightShape Disc = new("Disc", 64, 64, static (x, y) => Math.Min(1 - 0.25f * Inside(x, y), Inside(x, y) / 0.25f));

    /// <summary>Across a beam: bright in the middle, nothing at its sides.</summary>
    public static readonly LightShape Beam = new("Beam", 64, 4, static (x, _) => (1 - MathF.Pow(0.48f, 1 - MathF.Abs(x))) / 0.52f);

    /// <summary>A bar with round ends.</summary>
    public static readonly LightShape Stick = new("Stick", 8, 24, static (x, y) =>
        Math.Clamp(4 - new Vector2(4 * x, Math.Max(12 * MathF.Abs(y) - 8, 0)).Length(), 0, 1));

    private readonly string name;
    private readonly int width, height;
    private readonly Func<float, float, float> alphaAt;
    private Sprite? drawn;
    private int atlasVersion;

    /// <param name="name">Names the sprite.</param>
    /// <param name="width">In pixels; light is soft, so the window's size does not matter.</param>
    /// <param name="height">In pixels.</param>
    /// <param name="alphaAt">The light at a place, both axes from -1 to 1.</param>
    private LightShape(string name, int width, int height, Func<float, float, float> alphaAt)
    {
        this.name = name;
        this.width = width;
        this.height = height;
        this.alphaAt = alphaAt;
    }

    public Sprite Sprite
    {
        get
        {
            if (drawn is null || atlasVersion != Atlas.Version)
            {
                drawn = Atlas.Add(name, width, height, Draw);
                atlasVersion = Atlas.Version;
            }
            return drawn;
        }
    }

    /// <summary>1 in the middle, 0 from the edge on.</summary>
    private static float Inside(float x, float y) => Math.Max(1 - new Vector2(x, y).Length(), 0);

    private void Draw(SKCanvas canvas)
    {
        SKColor[] pixels = new SKColor[width * height];
        for (int i = 0; i < pixels.Length; i++)
        {
            float alpha = alphaAt((i % width + 0.5f) * 2 / width - 1, (i / width + 0.5f) * 2 / height - 1);
            pixels[i] = SKColors.White.WithAlpha((byte)MathF.Round(alpha * 255));
        }
        using SKBitmap picture = new(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul) { Pixels = pixels };
        canvas.DrawBitmap(picture, 0, 0, SKSamplingOptions.Default);
    }
}
