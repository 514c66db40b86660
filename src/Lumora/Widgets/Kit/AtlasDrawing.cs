using SkiaSharp;

namespace Lumora;

/// <summary>Pictures in their places on one texture, drawn by code at the window's scale.</summary>
internal sealed class AtlasDrawing
{
    private readonly record struct Picture(UIAtlas.Sprite Sprite, Action<SKCanvas> Draw, float Border, bool IsLight);

    /// <summary>Free room round each picture: scaled drawing mixes neighbours.</summary>
    private const int Gap = 2;

    private readonly List<Picture> pictures = [];
    private float scale;

    public int Width { get; private set; } = 256;

    public int Height { get; private set; }

    public Texture Texture { get; private set; } = null!;

    public IEnumerable<UIAtlas.Sprite> Sprites => pictures.Select(static it => it.Sprite);

    public void Add(string name, float width, float height, Action<SKCanvas> draw, float border, bool isLight)
        => pictures.Add(new(new() { name = name, outer = new(0, 0, width, height) }, draw, border, isLight));

    /// <summary>Gives every picture its place.</summary>
    public void Place()
    {
        while (!TryPlace())
            Width *= 2;
        foreach (Picture picture in pictures)
        {
            Rect all = picture.Sprite.outer;
            picture.Sprite.inner = new(all.X + picture.Border, all.Y + picture.Border, all.Width - 2 * picture.Border, all.Height - 2 * picture.Border);
        }
    }

    /// <summary>Draws all of it, unless that was done for the window as it is.</summary>
    /// <param name="name">Names the texture.</param>
    public void Sharpen(string name)
    {
        if (scale == ScreenInfo.PixelScale)
            return;
        scale = ScreenInfo.PixelScale;
        Texture = Draw(name);
    }

    /// <summary>Puts the pictures in rows, the high ones first. False when they need more than a square.</summary>
    private bool TryPlace()
    {
        int x = Gap, y = Gap, row = 0;
        foreach (Picture picture in pictures.OrderByDescending(static it => it.Sprite.outer.Height))
        {
            int across = (int)MathF.Ceiling(picture.Sprite.outer.Width) + Gap, down = (int)MathF.Ceiling(picture.Sprite.outer.Height) + Gap;
            if (x + across > Width)
                (x, y, row) = (Gap, y + row, 0);
            if (x + across > Width || y + down > Width)
                return false;
            picture.Sprite.outer = picture.Sprite.outer with { X = x, Y = y };
            x += across;
            row = Math.Max(row, down);
        }
        Height = y + row;
        return true;
    }

    private unsafe Texture Draw(string name)
    {
        float pixels = scale * ScreenInfo.Height / TESSELPosition.ManualH;
        Texture texture = new(name, (int)MathF.Ceiling(Width * pixels), (int)MathF.Ceiling(Height * pixels));
        fixed (byte* at = texture.Pixels)
        {
            SKImageInfo info = new(texture.Width, texture.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
            using SKSurface surface = SKSurface.Create(info, (nint)at, texture.Width * 4);
            SKCanvas canvas = surface.Canvas;
            canvas.Scale(texture.Width / (float)Width, texture.Height / (float)Height);
            foreach (Picture picture in pictures)
            {
                Rect place = picture.Sprite.outer;
                canvas.Save();
                canvas.Translate(place.X, place.Y);
                canvas.ClipRect(new(0, 0, place.Width, place.Height));
                picture.Draw(canvas);
                canvas.Restore();
            }
            surface.Flush();
        }
        foreach (Picture picture in pictures)
            if (picture.IsLight)
                UncoverBehind(texture, picture.Sprite.outer);
        return texture;
    }

    /// <summary>Colours are multiplied by alpha already: without alpha they are added to what is there.</summary>
    private void UncoverBehind(Texture texture, in Rect place)
    {
        float right = texture.Width / (float)Width, down = texture.Height / (float)Height;
        for (int y = (int)(place.YMin * down); y < place.YMax * down; y++)
            for (int x = (int)(place.XMin * right); x < place.XMax * right; x++)
                texture.Pixels[(y * texture.Width + x) * 4 + 3] = 0;
    }
}
