namespace Ext.Kiln3D.UI;

/// <summary>Shortcuts over canvas elements for code that lays out or colours them itself.</summary>
public static partial class UIExtension
{
    private const float UnusableAlpha = 0.25f;

    /// <summary>Where two elements meet that stand side by side.</summary>
    /// <param name="posA">The right edge of the left one.</param>
    /// <param name="posB">The left edge of the right one.</param>
    public readonly record struct CenterPositionAB(float posA, float posB);

    public static void SetRed(this Graphic graphic, float r) => graphic.Color.R = r;
    public static void SetGreen(this Graphic graphic, float g) => graphic.Color.G = g;
    public static void SetBlue(this Graphic graphic, float b) => graphic.Color.B = b;
    public static void SetAlpha(this Graphic graphic, float a) => graphic.Color.A = a;
    public static void SetRedGreen(this Graphic graphic, float r, float g) => graphic.Color = graphic.Color with { R = r, G = g };
    public static void SetRedBlue(this Graphic graphic, float r, float b) => graphic.Color = graphic.Color with { R = r, B = b };
    public static void SetRedAlpha(this Graphic graphic, float r, float a) => graphic.Color = graphic.Color with { R = r, A = a };
    public static void SetRGA(this Graphic graphic, float r, float g, float a) => graphic.Color = graphic.Color with { R = r, G = g, A = a };
    public static void SetRGBA(this Graphic graphic, float r, float g, float b, float a) => graphic.Color = new(r, g, b, a);

    /// <summary>The graphic becomes opaque.</summary>
    public static void SetRGB(this Graphic graphic, float r, float g, float b) => graphic.Color = new(r, g, b);

    /// <summary>Puts two elements side by side with a gap between them, their common middle at 0.</summary>
    public static CenterPositionAB CalculateCenterLeftRight(CanvasNode left, CanvasNode right, float leftPadding)
    {
        float leftWidth = left.Size.X * left.LocalScale.X, rightWidth = right.Size.X * right.LocalScale.X;
        float meeting = leftWidth - (leftWidth + leftPadding + rightWidth) / 2;
        return new(meeting, meeting + leftPadding);
    }

    /// <summary>The sprite's part of its texture, 0 to 1 in each axis from the lower left corner.</summary>
    public static Rect GetUVRect(this Sprite sprite) => GetUVRect(sprite, Vector4.Zero);

    /// <param name="sprite">The picture.</param>
    /// <param name="pixelOffset">Pixels cut off at the left, bottom, right and top.</param>
    public static Rect GetUVRect(this Sprite sprite, Vector4 pixelOffset)
    {
        Rect pixels = sprite.Pixels;
        Vector2 texture = new(sprite.Texture.Width, sprite.Texture.Height);
        // Sprites count their rows from the top.
        Vector2 low = new Vector2(pixels.XMin + pixelOffset.X, texture.Y - pixels.YMax + pixelOffset.Y) / texture;
        Vector2 high = new Vector2(pixels.XMax - pixelOffset.Z, texture.Y - pixels.YMin - pixelOffset.W) / texture;
        return Rect.FromEdges(low.X, low.Y, high.X, high.Y);
    }

    public static void SetSprite(this RawImage image, SpriteCache entry)
    {
        image.Texture = entry.sprite?.Texture;
        image.UvRect = entry.uvRect;
    }

    /// <summary>False for a graphic that shows no pictures.</summary>
    public static bool TrySetSprite(this Graphic? graphic, SpriteCache? entry)
    {
        if (entry is null)
            return false;
        if (graphic is Image image)
            image.Sprite = entry.sprite;
        else if (graphic is RawImage raw)
            raw.SetSprite(entry);
        else
            return false;
        return true;
    }

    public static T CreateUIObject<T>(string name, Node? parent, Vector3 anchoredPos = default, Vector2 size = default, Vector3? scale = null,
        Quaternion? localRot = null)
        where T : Component, new()
    {
        CanvasNode node = new SceneObject(name, parent, onCanvas: true).CanvasNode!;
        node.SizeDelta = size;
        node.AnchoredPosition = new(anchoredPos.X, anchoredPos.Y);
        node.LocalScale = scale ?? Vector3.One;
        node.LocalRotation = localRot ?? Quaternion.Identity;
        return node.Object.Add<T>();
    }

    /// <summary>The component on this node or on the nearest one above that has it.</summary>
    public static T? GetComponentInParent<T>(this Node? node) where T : class => node.IsAlive() ? node.Object.GetInParents<T>() : null;

    /// <summary>Dims a button that leads nowhere now.</summary>
    public static void SetUsable(this Button button, bool isUsable)
    {
        button.Interactable = isUsable;
        button.Object.GetOrAdd<CanvasGroup>().Alpha = isUsable ? 1 : UnusableAlpha;
    }
}
