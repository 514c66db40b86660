using System.Numerics;
using SkiaSharp;
using Svg.Skia;

namespace Kiln;

/// <summary>A vector drawing. It is turned into pixels once for each size in which it is shown.</summary>
public sealed class VectorArt
{
    /// <summary>A picture made for a slightly larger size will do: what grows or shrinks is not drawn anew each frame.</summary>
    private const float Tolerance = 1.15f;

    /// <summary>Composed art keeps so many of its pictures.</summary>
    private const int MostSizes = 4;

    private static readonly Dictionary<string, VectorArt> Files = [];
    private static readonly Dictionary<string, WeakReference<VectorArt>> Composed = [];
    private static readonly Sprite Nothing = new(new Texture("Nothing", 1, 1));

    private readonly string name;
    private readonly Lazy<SKPicture?> picture;
    private readonly bool isSlow;
    private readonly List<Sprite> drawn = [];
    private int atlasVersion;
    private bool isBeingDrawn;

    private VectorArt(string name, Func<SKSvg> read, bool isSlow = false)
    {
        this.name = name;
        this.isSlow = isSlow;
        picture = new(() => Read(read));
    }

    /// <summary>The drawing's own size in logical pixels.</summary>
    internal Vector2 Size => new(Bounds.Width, Bounds.Height);

    private SKRect Bounds => picture.Value is { CullRect: { Width: > 0, Height: > 0 } area } ? area : new(0, 0, 24, 24);

    public static bool Exists(string path) => File.Exists(FileOf(path));

    /// <summary>The art in a file below assets/art, for example "icons/pause". A missing file shows as a crossed-out box.</summary>
    /// <param name="path">Without the file's ending.</param>
    /// <param name="size">The sprite's native size in logical pixels; the drawing's own size when left out.</param>
    public static Sprite Get(string path, Vector2 size = default)
    {
        string file = FileOf(path);
        if (!Files.TryGetValue(file, out VectorArt? art))
        {
            Files[file] = art = new(path, () => SKSvg.CreateFromFile(file));
            // Read until it is drawn, most often with others of the same screen.
            if (File.Exists(file))
                Task.Run(() => art.picture.Value);
        }
        return new(path, art, size);
    }

    /// <summary>
    /// Art that code puts together. Such pictures are large, so they are drawn beside the frames and appear when they
    /// are ready. They are forgotten with their last sprite.
    /// </summary>
    /// <param name="name">The same name means the same picture, and gives the one that is there.</param>
    /// <param name="compose">Writes the drawing; it runs on a worker thread.</param>
    /// <param name="size">The sprite's native size in logical pixels.</param>
    public static Sprite FromSvg(string name, Func<string> compose, Vector2 size)
    {
        if (!Composed.TryGetValue(name, out WeakReference<VectorArt>? known) || !known.TryGetTarget(out VectorArt? art))
        {
            art = new(name, () => SKSvg.CreateFromSvg(compose()), isSlow: true);
            Composed[name] = new(art);
        }
        return new(name, art, size);
    }

    /// <summary>The first drawing takes a few hundred milliseconds, all others hardly one: better beside the opening of the window.</summary>
    internal static void WarmUp() => Task.Run(() => SKSvg.CreateFromSvg("""<svg viewBox="0 0 1 1"><path d="M0 0L1 1" stroke="#fff"/></svg>""").Dispose());

    /// <summary>The art of a file in a texture of its own, on any thread.</summary>
    internal static Texture Draw(string path, int width, int height)
        => Atlas.Draw(path, width, height, new VectorArt(path, () => SKSvg.CreateFromFile(FileOf(path))).Draw);

    internal Sprite DrawnFor(Vector2 size)
    {
        Vector2 wanted = size * ScreenInfo.PixelScale;
        if (atlasVersion != Atlas.Version && !isSlow)
            drawn.Clear();
        atlasVersion = Atlas.Version;
        foreach (Sprite sprite in drawn)
        {
            Vector2 there = sprite.Pixels.Size;
            if (there.X >= wanted.X - 0.5f && there.Y >= wanted.Y - 0.5f && there.X <= wanted.X * Tolerance + 1 && there.Y <= wanted.Y * Tolerance + 1)
                return sprite;
        }

        int width = Math.Max(1, (int)MathF.Round(wanted.X)), height = Math.Max(1, (int)MathF.Round(wanted.Y));
        if (isSlow)
        {
            DrawBeside(width, height);
            return drawn.Count > 0 ? drawn[^1] : Nothing;
        }
        Sprite added = Atlas.Add(name, width, height, Draw);
        drawn.Add(added);
        return added;
    }

    private void DrawBeside(int width, int height)
    {
        if (isBeingDrawn)
            return;
        isBeingDrawn = true;
        float scale = ScreenInfo.PixelScale;
        Background.Run(() => Atlas.Draw(name, width, height, Draw), (texture, fault) =>
        {
            if (texture is null)
            {
                // Not tried again, or it would be each frame.
                Log.Error($"Art '{name}'", fault!);
                return;
            }
            isBeingDrawn = false;
            if (drawn.Count == MostSizes)
                drawn.RemoveAt(0);
            drawn.Add(new(texture) { UnitsPerPixel = 1 / scale });
        });
    }

    private static string FileOf(string path) => Path.Combine(AppFolders.Assets, "art", path + ".svg");

    private SKPicture? Read(Func<SKSvg> read)
    {
        try
        {
            return read().Picture ?? throw new InvalidDataException("it is empty");
        }
        catch (Exception fault)
        {
            Log.Warning($"Art '{name}' cannot be drawn: {fault.Message}");
            return null;
        }
    }

    private void Draw(SKCanvas canvas)
    {
        SKRect bounds = Bounds;
        SKRectI place = canvas.DeviceClipBounds;
        float scale = Math.Min(place.Width / bounds.Width, place.Height / bounds.Height);
        canvas.Translate((place.Width - bounds.Width * scale) / 2, (place.Height - bounds.Height * scale) / 2);
        canvas.Scale(scale);
        canvas.Translate(-bounds.Left, -bounds.Top);
        if (picture.Value is { } found)
            canvas.DrawPicture(found);
        else
            DrawMissing(canvas, bounds);
    }

    private static void DrawMissing(SKCanvas canvas, SKRect bounds)
    {
        using SKPaint line = new() { Color = SKColors.Magenta, IsStroke = true, StrokeWidth = 2, IsAntialias = true };
        SKRect box = SKRect.Inflate(bounds, -2, -2);
        canvas.DrawRect(box, line);
        canvas.DrawLine(box.Left, box.Top, box.Right, box.Bottom, line);
        canvas.DrawLine(box.Left, box.Bottom, box.Right, box.Top, line);
    }
}
