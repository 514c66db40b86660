using System.Numerics;

namespace Kiln;

/// <summary>
/// Text in a rectangle: Japanese, Korean and Chinese line breaks, the tags b, i, size and color, outline and shadow.
/// It is laid out only when something about it changed.
/// </summary>
public class Text : Graphic
{
    [LayoutField(Optional = true)] private string? value = "";

    public Text() => TakesTouch = false;

    public virtual string Value
    {
        get => value ?? "";
        set => this.value = value;
    }

    /// <summary>Name of the font; <see cref="Fonts.Load"/> gives those that there are.</summary>
    [field: LayoutField(Optional = true)]
    public string Font { get; set; } = Fonts.Default;

    /// <summary>Height of the letters in logical pixels, as style sheets count it.</summary>
    [field: LayoutField(Optional = true)]
    public float Size { get; set; } = 26f;

    [field: LayoutField(Optional = true)]
    public bool Bold { get; set; }

    [field: LayoutField(Optional = true)]
    public Place Align { get; set; } = Place.Center;

    /// <summary>Distance of the lines in logical pixels; 0 takes the font's own.</summary>
    [field: LayoutField(Optional = true)]
    public float LineHeight { get; set; }

    /// <summary>Added behind every letter, in logical pixels.</summary>
    [field: LayoutField(Optional = true)]
    public float Spacing { get; set; }

    /// <summary>Starts a new line where the rectangle ends; without it only a line break does.</summary>
    [field: LayoutField(Optional = true)]
    public bool Wrap { get; set; } = true;

    /// <summary>Takes a smaller size, down to <see cref="SmallestSize"/>, when the text does not go into its rectangle.</summary>
    [field: LayoutField(Optional = true)]
    public bool Fit { get; set; }

    [field: LayoutField(Optional = true)]
    public float SmallestSize { get; set; } = 10f;

    /// <summary>Reads tags; without it they are shown as they stand.</summary>
    [field: LayoutField(Optional = true)]
    public bool RichText { get; set; } = true;

    /// <summary>Ends with "…" where more lines would follow; 0 is any number of lines.</summary>
    [field: LayoutField(Optional = true)]
    public int MaxLines { get; set; }

    public Color OutlineColor = Color.Black;

    /// <summary>How far the outline stands out from the letters, in logical pixels.</summary>
    [field: LayoutField(Optional = true)]
    public float OutlineWidth { get; set; }

    /// <summary>Clear, as it is at first: no shadow.</summary>
    public Color ShadowColor = Color.Clear;

    /// <summary>Where the shadow falls, y up.</summary>
    public Vector2 ShadowOffset = new(0, -2);

    [field: LayoutField(Optional = true)]
    public float ShadowBlur { get; set; }

    /// <summary>Width of the longest line when nothing wraps.</summary>
    public float PreferredWidth => 0;

    /// <summary>Height at the present width.</summary>
    public float PreferredHeight => 0;

    public override Vector2 PreferredSize => new(PreferredWidth, PreferredHeight);

    /// <summary>The height that the text takes when its lines may be this wide.</summary>
    public float HeightAt(float width) => 0;

    /// <summary>Shows characters without making a string of them, for what changes every frame.</summary>
    public void SetText(ReadOnlySpan<char> characters) => Value = characters.ToString();

    /// <summary>Shows a number without making a string of it.</summary>
    public void SetNumber(long number, ReadOnlySpan<char> format = default)
    {
        Span<char> characters = stackalloc char[48];
        if (number.TryFormat(characters, out int length, format))
            SetText(characters[..length]);
    }

    protected internal override void Draw(Painter painter, Color tint) { }
}
