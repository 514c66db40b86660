namespace Ext.Kiln3D.UI;

/// <summary>A picture in a list.</summary>
public sealed class SpriteCache(Sprite? sprite, Vector4 pixelOffset = default)
{
    public readonly Sprite? sprite = sprite;

    /// <summary>Pixels cut off at the left, bottom, right and top.</summary>
    public Vector4 pixelOffset = pixelOffset;

    /// <summary>The part of its texture to show, 0 to 1 in each axis from the lower left corner. It moves when art is drawn anew.</summary>
    public Rect uvRect => sprite?.GetUVRect(pixelOffset) ?? default;

    public static bool IsValid(SpriteCache? entry) => entry is not null && entry.sprite.IsAlive();

    public static implicit operator bool(SpriteCache? entry) => entry is not null;

    public override string ToString() => $"{{SPR:{sprite?.Name ?? "null"}, TEXTURE:{sprite?.Texture.Name ?? "null"}, UV:{uvRect}}}";
}
