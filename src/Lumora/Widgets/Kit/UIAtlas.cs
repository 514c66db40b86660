namespace Lumora;

/// <summary>One texture with many named pictures on it; widgets of one atlas are drawn together.</summary>
public class UIAtlas : Component
{
    /// <summary>What the rectangles of the pictures are counted in.</summary>
    public enum Coordinates
    {
        /// <summary>Pixels from the upper left corner.</summary>
        Pixels,

        /// <summary>Shares of the texture from the lower left corner.</summary>
        TexCoords,
    }

    /// <summary>A picture. Paddings are empty room around it, as shares of its size.</summary>
    public sealed class Sprite
    {
        private Rect? withinBorders;

        public string name = "Kiln Bug";
        public Rect outer = new(0, 0, 1, 1);

        /// <summary>What is left between the borders; all of it when there are none.</summary>
        public Rect inner
        {
            get => withinBorders ?? outer;
            set => withinBorders = value;
        }

        public float paddingLeft;
        public float paddingRight;
        public float paddingTop;
        public float paddingBottom;

        public bool hasPadding => paddingLeft != 0 || paddingRight != 0 || paddingTop != 0 || paddingBottom != 0;
    }

    private readonly List<Sprite> sprites = [];
    private Material? material;

    /// <summary>The atlas that stands for this one, at the end of the chain.</summary>
    private UIAtlas Final
    {
        get
        {
            UIAtlas last = this;
            while (last.replacement.IsAlive())
                last = last.replacement;
            last.Open();
            return last;
        }
    }

    public Material? spriteMaterial
    {
        get => Final.material;
        set
        {
            Final.material = value;
            MarkAsDirty();
        }
    }

    public List<Sprite> spriteList => Final.sprites;

    public Texture? texture => spriteMaterial?.MainTexture;

    /// <summary>How large the texture is in the pixels that the pictures' rectangles count.</summary>
    public virtual (int Width, int Height) Size => texture is { } it ? (it.Width, it.Height) : (0, 0);

    [field: LayoutField]
    public Coordinates coordinates
    {
        get => this == Final ? field : Final.coordinates;
        set
        {
            if (value == coordinates)
                return;
            if (this != Final)
                Final.coordinates = value;
            else if (texture is null)
                DebugX.LogError("Can't switch coordinates until the atlas material has a valid texture");
            else
            {
                field = value;
                foreach (Sprite sprite in sprites)
                    (sprite.outer, sprite.inner) = (Convert(sprite.outer), Convert(sprite.inner));
            }

            Rect Convert(Rect rect) => value == Coordinates.TexCoords
                ? TESSELMath.ConvertToTexCoords(rect, Size.Width, Size.Height)
                : TESSELMath.ConvertToPixels(rect, Size.Width, Size.Height, round: true);
        }
    }

    /// <summary>Units of the kit for one pixel of the atlas.</summary>
    [field: LayoutField]
    public float pixelSize
    {
        get => this == Final ? field : Final.pixelSize;
        set
        {
            value = Math.Clamp(value, 0.25f, 4);
            if (value == pixelSize)
                return;
            if (this != Final)
                Final.pixelSize = value;
            field = value;
            MarkAsDirty();
        }
    } = 1;

    /// <summary>Another atlas that is used in place of this one.</summary>
    [field: LayoutField(Optional = true)]
    public UIAtlas? replacement
    {
        get;
        set
        {
            if (value == this)
                value = null;
            if (value == field)
                return;
            // Two atlases that stand for each other would never find a picture.
            if (value.IsAlive() && value.References(this))
                value.replacement = null;
            field = value;
            MarkAsDirty();
        }
    }

    /// <summary>Called before the first picture is looked for.</summary>
    protected virtual void Open() { }

    /// <summary>The first picture of that name.</summary>
    public Sprite? GetSprite(string? name)
    {
        if (string.IsNullOrEmpty(name))
            DebugX.LogWarning("Expected a valid name, found nothing");
        int index = FindSpriteIndex(name);
        return index < 0 ? null : spriteList[index];
    }

    public BetterList<string> GetListOfSprites() => GetListOfSprites("");

    /// <summary>The names with all words of a search in them; a name that is the search itself comes alone.</summary>
    public BetterList<string> GetListOfSprites(string match)
    {
        BetterList<string> found = new();
        string[] words = match.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        foreach (string name in spriteList.Select(static it => it.name).Where(static it => it != ""))
        {
            if (name.Equals(match, StringComparison.OrdinalIgnoreCase))
                return new() { buffer = [name], size = 1 };
            if (words.All(word => name.Contains(word, StringComparison.OrdinalIgnoreCase)))
                found.Add(name);
        }
        return found;
    }

    public static int CompareString(string a, string b) => string.CompareOrdinal(a, b);

    public int FindSpriteIndex(string? name)
    {
        if (string.IsNullOrEmpty(name))
            return -1;
        List<Sprite> all = spriteList;
        for (int i = 0; i < all.Count; i++)
            if (all[i].name == name)
                return i;
        return -1;
    }

    /// <summary>A rectangle as the atlas counts it, in texture coordinates.</summary>
    public Rect ToTexCoords(in Rect rect)
    {
        UIAtlas used = Final;
        return used.coordinates == Coordinates.TexCoords ? rect : TESSELMath.ConvertToTexCoords(rect, used.Size.Width, used.Size.Height);
    }

    public Vector2 ToTexCoords(Vector2 point)
    {
        UIAtlas used = Final;
        return used.coordinates == Coordinates.TexCoords ? point : TESSELMath.ConvertToTexCoords(point, used.Size.Width, used.Size.Height);
    }

    /// <summary>The way back from <see cref="ToTexCoords(in Rect)"/>, to whole pixels.</summary>
    public Rect FromTexCoords(in Rect rect)
    {
        UIAtlas used = Final;
        return used.coordinates == Coordinates.TexCoords ? rect : TESSELMath.ConvertToPixels(rect, used.Size.Width, used.Size.Height, round: true);
    }

    /// <summary>This atlas, or one that stands for it.</summary>
    public bool References(UIAtlas? atlas)
    {
        UIAtlas? at = this;
        while (at.IsAlive() && at != atlas)
            at = at.replacement;
        return at.IsAlive();
    }

    public static bool CheckIfRelated(UIAtlas? a, UIAtlas? b) => a.IsAlive() && b.IsAlive() && (a.References(b) || b.References(a));

    /// <summary>Has every sprite of this atlas look its picture up again.</summary>
    public void MarkAsDirty()
    {
        if (Object is null)
            return;
        foreach (UISprite sprite in TESSELTools.FindActive<UISprite>())
            if (sprite.atlas is { } used && CheckIfRelated(this, used))
            {
                sprite.atlas = null;
                sprite.atlas = used;
            }
    }
}
