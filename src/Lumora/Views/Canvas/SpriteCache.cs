namespace Ext.Kiln3D.UI;

/// <summary>A picture and the part of its texture to show of it, 0 to 1 in each axis from the lower left corner.</summary>
public sealed class SpriteCache
{
    public Sprite? sprite;
    public Rect uvRect;

    public SpriteCache(Sprite? sprite, Vector4 pixelOffset = default)
    {
        this.sprite = sprite;
        uvRect = sprite?.GetUVRect(pixelOffset) ?? default;
    }

    public static bool IsValid(SpriteCache? entry) => entry is not null && entry.sprite.IsAlive();

    public static implicit operator bool(SpriteCache? entry) => entry is not null;

    public override string ToString() => $"{{SPR:{sprite?.Name ?? "null"}, TEXTURE:{sprite?.Texture.Name ?? "null"}, UV:{uvRect}}}";
}
