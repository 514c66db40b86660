using System.Numerics;
using SkiaSharp;

namespace Kiln;

/// <summary>
/// The shared textures for everything that is drawn by code at the window's scale: glyphs, boxes, icons. Pictures
/// that lie on one page are drawn in one batch, plain areas with them.
/// </summary>
public static class Atlas
{
    public const int PageSize = 2048;

    /// <summary>Larger pictures get a texture of their own, which goes when nobody uses it any more.</summary>
    private const int LargestPlace = PageSize / 4;

    private const int MostPages = 8;

    private static readonly List<AtlasPage> Pages = [];

    /// <summary>
    /// Changes between two frames, when the window's scale does or when the pages are full: sprites that
    /// <see cref="Add"/> gave before are no longer valid and have to be added anew.
    /// </summary>
    public static int Version { get; private set; }

    /// <summary>Draws a picture once and keeps it.</summary>
    /// <param name="name">The sprite's name.</param>
    /// <param name="width">In window pixels; the sprite's own size is in logical ones.</param>
    /// <param name="height">In window pixels.</param>
    /// <param name="draw">Draws with the upper left corner as the origin; what lies outside is cut off.</param>
    /// <param name="border">The sprite's border, in window pixels.</param>
    public static Sprite Add(string name, int width, int height, Action<SKCanvas> draw, Vector4 border = default)
    {
        width = Math.Max(width, 1);
        height = Math.Max(height, 1);
        float unitsPerPixel = 1f / ScreenInfo.PixelScale;
        if (width > LargestPlace || height > LargestPlace)
            return new(name, Draw(name, width, height, draw), new(0, 0, width, height), border) { UnitsPerPixel = unitsPerPixel };

        Texture page = Take(width + 2 * AtlasPage.Margin, height + 2 * AtlasPage.Margin, out int x, out int y);
        x += AtlasPage.Margin;
        y += AtlasPage.Margin;
        Draw(page, x, y, width, height, draw);
        SpreadEdges(page, x, y, width, height);
        page.MarkChanged(y - AtlasPage.Margin, y + height + AtlasPage.Margin);
        return new(name, page, new(x, y, width, height), border) { UnitsPerPixel = unitsPerPixel };
    }

    /// <summary>Draws into a texture of its own, on any thread.</summary>
    internal static Texture Draw(string name, int width, int height, Action<SKCanvas> draw)
    {
        Texture texture = new(name, width, height);
        Draw(texture, 0, 0, width, height, draw);
        return texture;
    }

    /// <summary>Gives up all places, for the next frame to fill anew.</summary>
    internal static void Clear()
    {
        foreach (AtlasPage page in Pages)
            page.Clear();
        Version++;
    }

    /// <summary>Called between frames, when nobody has half of a picture in hand.</summary>
    internal static void ClearWhenFull()
    {
        if (Pages.Count <= MostPages)
            return;
        Pages.RemoveRange(MostPages, Pages.Count - MostPages);
        Clear();
    }

    private static Texture Take(int width, int height, out int x, out int y)
    {
        foreach (AtlasPage page in Pages)
            if (page.TryTake(width, height, out x, out y))
                return page.Texture;
        AtlasPage added = new(PageSize);
        Pages.Add(added);
        added.TryTake(width, height, out x, out y);
        return added.Texture;
    }

    private static unsafe void Draw(Texture texture, int x, int y, int width, int height, Action<SKCanvas> draw)
    {
        fixed (byte* pixels = texture.Pixels)
        {
            SKImageInfo info = new(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
            using SKSurface surface = SKSurface.Create(info, (nint)(pixels + (y * texture.Width + x) * 4), texture.Width * 4);
            surface.Canvas.Clear();
            draw(surface.Canvas);
            surface.Flush();
        }
    }

    /// <summary>Repeats the outer pixels in the margin: scaled drawing mixes neighbours, and they must not be another picture's.</summary>
    private static void SpreadEdges(Texture texture, int x, int y, int width, int height)
    {
        Span<byte> pixels = texture.Pixels;
        int stride = texture.Width * 4;
        for (int row = y; row < y + height; row++)
        {
            int first = row * stride + x * 4, last = first + (width - 1) * 4;
            pixels.Slice(first, 4).CopyTo(pixels[(first - 4)..]);
            pixels.Slice(last, 4).CopyTo(pixels[(last + 4)..]);
        }
        int from = (x - 1) * 4, length = (width + 2) * 4;
        pixels.Slice(y * stride + from, length).CopyTo(pixels[((y - 1) * stride + from)..]);
        pixels.Slice((y + height - 1) * stride + from, length).CopyTo(pixels[((y + height) * stride + from)..]);
    }
}
