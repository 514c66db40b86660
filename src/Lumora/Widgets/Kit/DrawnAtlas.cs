using SkiaSharp;
using Svg.Skia;

namespace Lumora;

/// <summary>
/// An atlas whose pictures are drawn by code, as sharp as the window shows them. Places and sizes are units of the kit
/// whatever the window's size, so that nobody notices when it is drawn anew.
/// </summary>
public abstract class DrawnAtlas : UIAtlas
{
    private static readonly Dictionary<string, AtlasDrawing> Kept = [];

    private AtlasDrawing? drawing;

    public sealed override (int Width, int Height) Size => drawing is { } it ? (it.Width, it.Height) : default;

    /// <summary>Atlases that give the same name here share one drawing, which is kept for the next; null for one of its own.</summary>
    protected virtual string? SharedName => null;

    /// <summary>Calls <see cref="Add"/> for every picture.</summary>
    protected abstract void AddPictures();

    /// <param name="name">By which widgets find it.</param>
    /// <param name="width">In units of the kit.</param>
    /// <param name="height">In units of the kit.</param>
    /// <param name="draw">Draws in units of the kit, the upper left corner being the origin.</param>
    /// <param name="border">Width that stays as it is when the picture is stretched.</param>
    /// <param name="isLight">The picture adds its light to what lies behind it, in one batch with those that cover it.</param>
    protected void Add(string name, float width, float height, Action<SKCanvas> draw, float border = 0, bool isLight = false)
        => drawing!.Add(name, width, height, draw, border, isLight);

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
        if (drawing is not null)
            return;
        if (SharedName is not { } shared || !Kept.TryGetValue(shared, out drawing))
        {
            drawing = new();
            AddPictures();
            drawing.Place();
            if (SharedName is { } name)
                Kept[name] = drawing;
        }
        drawing.Sharpen(Name);
        spriteList.AddRange(drawing.Sprites);
        spriteMaterial = new(UIDrawCall.STR_tc) { Name = Name, MainTexture = drawing.Texture };
    }

    protected override void LateUpdate()
    {
        if (drawing is null)
            return;
        drawing.Sharpen(Name);
        spriteMaterial!.MainTexture = drawing.Texture;
    }
}
