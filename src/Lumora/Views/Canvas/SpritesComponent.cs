namespace Ext.Kiln3D.UI;

/// <summary>An ordered list of pictures, found by index or by name: grades, ranks, digits, currencies.</summary>
public class SpritesComponent : SequentialComponent
{
    /// <summary>A label of the list.</summary>
    public string spriteListName = "";

    [LayoutField(Optional = true)] private SpriteCache[]? sprites;
    private Dictionary<string, SpriteCache>? spriteMap;

    public SpriteCache[]? Sprites => sprites;

    /// <summary>The same as plain pictures, as layouts write them.</summary>
    public Sprite?[] Pictures
    {
        get => [.. (sprites ?? []).Select(static entry => entry.sprite)];
        set => sprites = [.. value.Select(static sprite => new SpriteCache(sprite))];
    }

    public int SpriteCount => sprites?.Length ?? 0;

    public int SpriteLast => Math.Max(SpriteCount - 1, 0);

    /// <summary>The names by which the game asks for the pictures, where it does not use their own.</summary>
    [field: LayoutField(Optional = true)]
    public string[] Names { get; set; } = [];

    /// <summary>Made when it is first asked for; of several pictures of one name the first is found. Null without pictures.</summary>
    public Dictionary<string, SpriteCache>? SpriteMap
    {
        get
        {
            if (spriteMap is not null || SpriteCount == 0)
                return spriteMap;
            spriteMap = [];
            for (int i = 0; i < SpriteCount; i++)
                if (SpriteCache.IsValid(sprites![i]))
                    spriteMap.TryAdd(i < Names.Length ? Names[i] : sprites[i].sprite!.Name, sprites[i]);
            return spriteMap;
        }
    }

    public SpriteCache? GetSpriteCache(int index) => index >= 0 && index < SpriteCount ? sprites![index] : null;

    public SpriteCache? GetSpriteCache(string name) => SpriteMap?.GetValueOrDefault(name);

    public Sprite? GetSprite(int index) => GetSpriteCache(index)?.sprite;

    public Sprite? GetSprite(string name) => GetSpriteCache(name)?.sprite;

    /// <summary>Cuts the margins of <see cref="AccessPixelOffset"/> off every picture.</summary>
    public void ResetPixelOffset()
    {
        for (int i = 0; i < SpriteCount; i++)
            sprites![i].pixelOffset = AccessPixelOffset(i);
    }

    /// <summary>Pixels to cut off a picture at its left, bottom, right and top.</summary>
    protected virtual Vector4 AccessPixelOffset(int index) => Vector4.Zero;
}
