using SkiaSharp;
using Svg.Skia;

namespace Lumora;

/// <summary>
/// An atlas whose pictures are drawn by code, as sharp as the window shows them. Places and sizes are units of the kit
/// whatever the window's size, so that nobody notices when it is drawn anew.
/// </summary>
public abstract class DrawnAtlas : UIAtlas
{
    private readonly record struct Picture(Sprite Sprite, Action<SKCanvas> Draw, float Border, bool IsLight);

    /// <summary>Free room round each picture: scaled drawing mixes neighbours.</summary>
    private const int Gap = 2;

    private readonly List<Picture> pictures = [];
    private int width = 256, height;
    private float scale;

    public sealed override (int Width, int Height) Size => (width, height);

    /// <summary>Calls <see cref="Add"/> for every picture.</summary>
    protected abstract void AddPictures();

    /// <param name="name">By which widgets find it.</param>
    /// <param name="width">In units of the kit.</param>
    /// <param name="height">In units of the kit.</param>
    /// <param name="draw">Draws in units of the kit, the upper left corner being the origin.</param>
    /// <param name="border">Width that stays as it is when the picture is stretched.</param>
    /// <param name="isLight">The picture adds its light to what lies behind it, in one batch with those that cover it.</param>
    protected void Add(string name, float width, float height, Action<SKCanvas> draw, float border = 0, bool isLight = false)
        => pictures.Add(new(new() { name = name, outer = new(0, 0, width, height) }, draw, border, isLight));

    /// <summary>The same for a drawing in SVG.</summary>
    protected void AddSvg(string name, float width, float height, string svg, float border = 0, bool isLight = false)
    {
        SKPicture picture = SKSvg.CreateFromSvg(svg).Picture ?? throw new FormatException($"Picture '{name}' of atlas '{Name}' is empty");
        SKRect whole = picture.CullRect;
        Add(name, width, height, canvas =>
        {
            canvas.Scale(width / whole.Width, height / whole.Height);
            canvas.Translate(-whole.Left, -whole.Top);
            canvas.DrawPicture(picture);
        }, border, isLight);
    }

    protected sealed override void Open()
    {
        if (scale != 0)
            return;
        scale = ScreenInfo.PixelScale;
        AddPictures();
        while (!TryPlace())
            width *= 2;
        foreach (Picture picture in pictures)
        {
            Rect all = picture.Sprite.outer;
            picture.Sprite.inner = new(all.X + picture.Border, all.Y + picture.Border, all.Width - 2 * picture.Border, all.Height - 2 * picture.Border);
            spriteList.Add(picture.Sprite);
        }
        spriteMaterial = new(UIDrawCall.STR_tc) { Name = Name, MainTexture = Draw() };
    }

    protected override void LateUpdate()
    {
        if (scale == 0 || scale == ScreenInfo.PixelScale)
            return;
        scale = ScreenInfo.PixelScale;
        spriteMaterial!.MainTexture = Draw();
    }

    /// <summary>Puts the pictures in rows, the high ones first. False when they need more than a square.</summary>
    private bool TryPlace()
    {
        int x = Gap, y = Gap, row = 0;
        foreach (Picture picture in pictures.OrderByDescending(static it => it.Sprite.outer.Height))
        {
            int across = (int)MathF.Ceiling(picture.Sprite.outer.Width) + Gap, down = (int)MathF.Ceiling(picture.Sprite.outer.Height) + Gap;
            if (x + across > width)
                (x, y, row) = (Gap, y + row, 0);
            if (x + across > width || y + down > width)
                return false;
            picture.Sprite.outer = picture.Sprite.outer with { X = x, Y = y };
            x += across;
            row = Math.Max(row, down);
        }
        height = y + row;
        return true;
    }

    private unsafe Texture Draw()
    {
        float pixels = scale * ScreenInfo.Height / TESSELPosition.ManualH;
        Texture texture = new(Name, (int)MathF.Ceiling(width * pixels), (int)MathF.Ceiling(height * pixels));
        fixed (byte* at = texture.Pixels)
        {
            SKImageInfo info = new(texture.Width, texture.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
            using SKSurface surface = SKSurface.Create(info, (nint)at, texture.Width * 4);
            SKCanvas canvas = surface.Canvas;
            canvas.Scale(texture.Width / (float)width, texture.Height / (float)height);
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
        float right = texture.Width / (float)width, down = texture.Height / (float)height;
        for (int y = (int)(place.YMin * down); y < place.YMax * down; y++)
            for (int x = (int)(place.XMin * right); x < place.XMax * right; x++)
                texture.Pixels[(y * texture.Width + x) * 4 + 3] = 0;
    }
}
