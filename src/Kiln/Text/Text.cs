using System.Numerics;

namespace Kiln;

/// <summary>
/// Text in a rectangle: Japanese, Korean and Chinese line breaks, outline and shadow. Tags (b, i, size and color) count only in <see cref="Markup"/>.
/// It is laid out only when something about it changed.
/// </summary>
public class Text : Graphic
{
    private static readonly TextLayout Measuring = new();

    private readonly TextLayout layout = new();
    private readonly TextPicture picture;

    // Either a string, or characters that no string was made of yet.
    [LayoutField(Optional = true)] private string? value = "";
    [LayoutField(Optional = true)] private char[]? characters;
    [LayoutField(Optional = true)] private int characterCount;
    [LayoutField(Optional = true)] private bool hasTags;

    private float preferredWidth = -1;

    /// <summary>At the two widths asked for last: a layout asks in each frame for the largest one and for the present one.</summary>
    private (float Width, Vector2 Size) measured = (-1, default), measuredBefore = (-1, default);
    private Vector2 laidOutIn = new(-1);

    public Text()
    {
        picture = new(this);
        TakesTouch = false;
    }

    /// <summary>Shown as it stands, whoever wrote it: in what a player has typed there are no tags.</summary>
    public string Value
    {
        get => value ??= new(characters.AsSpan(0, characterCount));
        set => Write(value, withTags: false);
    }

    /// <summary>Words of the game itself, with tags in them.</summary>
    public string Markup
    {
        get => Value;
        set => Write(value, withTags: true);
    }

    /// <summary>Name of the font, as <see cref="Fonts.Load"/> gives it.</summary>
    [field: LayoutField(Optional = true)]
    public string Font { get; set => Change(ref field, value); } = Fonts.Default;

    /// <summary>Size of the letters in logical pixels, as style sheets count it.</summary>
    [field: LayoutField(Optional = true)]
    public float Size { get; set => Change(ref field, value); } = 26f;

    [field: LayoutField(Optional = true)]
    public bool Bold { get; set => Change(ref field, value); }

    [field: LayoutField(Optional = true)]
    public Place Align { get; set => Change(ref field, value); } = Place.Center;

    /// <summary>Distance of the lines in logical pixels; 0 takes the font's own.</summary>
    [field: LayoutField(Optional = true)]
    public float LineHeight { get; set => Change(ref field, value); }

    /// <summary>Added behind every letter, in logical pixels.</summary>
    [field: LayoutField(Optional = true)]
    public float Spacing { get; set => Change(ref field, value); }

    /// <summary>Starts a new line where the rectangle ends; without it only a line break does.</summary>
    [field: LayoutField(Optional = true)]
    public bool Wrap { get; set => Change(ref field, value); } = true;

    /// <summary>Takes a smaller size, down to <see cref="SmallestSize"/>, when the text does not go into its rectangle.</summary>
    [field: LayoutField(Optional = true)]
    public bool Fit { get; set => Change(ref field, value); }

    [field: LayoutField(Optional = true)]
    public float SmallestSize { get; set => Change(ref field, value); } = 10f;

    /// <summary>Ends with "…" where more would follow; 0 is any number of lines.</summary>
    [field: LayoutField(Optional = true)]
    public int MaxLines { get; set => Change(ref field, value); }

    /// <summary>How far the outline stands out from the letters, in logical pixels; 0 for none.</summary>
    [field: LayoutField(Optional = true)]
    public float OutlineWidth { get; set => Change(ref field, value); }

    public Color OutlineColor = Color.Black;

    [field: LayoutField(Optional = true)]
    public float ShadowBlur { get; set => Change(ref field, value); }

    /// <summary>Clear, as it is at first, for no shadow.</summary>
    public Color ShadowColor = Color.Clear;

    /// <summary>Where the shadow falls, y up.</summary>
    public Vector2 ShadowOffset;

    /// <summary>Width of the longest line when nothing wraps.</summary>
    public float PreferredWidth
    {
        get
        {
            if (preferredWidth < 0)
            {
                Measuring.Run(Characters, Format() with { Wrap = false }, float.PositiveInfinity);
                preferredWidth = Measuring.Width;
            }
            return preferredWidth;
        }
    }

    /// <summary>Height at the present width.</summary>
    public float PreferredHeight => SizeAt(Wrap && CanvasNode is { } node ? node.Size.X : float.PositiveInfinity).Y;

    public override Vector2 PreferredSize => new(PreferredWidth, PreferredHeight);

    /// <summary>The longest line, and the height of all, when lines may be this wide.</summary>
    public Vector2 SizeAt(float width)
    {
        if (measured.Width != width)
            (measured, measuredBefore) = (measuredBefore, measured);
        if (measured.Width != width)
        {
            Measuring.Run(Characters, Format(), width);
            measured = (width, new(Measuring.Width, Measuring.Height));
        }
        return measured.Size;
    }

    /// <summary>Shows characters without making a string of them, for what changes every frame.</summary>
    public void SetText(ReadOnlySpan<char> text)
    {
        if (!hasTags && text.SequenceEqual(Characters))
            return;
        hasTags = false;
        if (characters is null || characters.Length < text.Length)
            characters = new char[Math.Max(text.Length, 16)];
        text.CopyTo(characters);
        characterCount = text.Length;
        value = null;
        MarkChanged();
    }

    /// <summary>Shows a number without making a string of it.</summary>
    public void SetNumber(long number, ReadOnlySpan<char> format = default)
    {
        Span<char> digits = stackalloc char[64];
        if (number.TryFormat(digits, out int length, format))
            SetText(digits[..length]);
    }

    /// <summary>Draws characters before they are needed, at rest and a little larger: a letter's first picture takes long.</summary>
    public void Prepare(ReadOnlySpan<char> characters)
    {
        Font font = Fonts.Load(Font);
        foreach (char character in characters)
            if (!char.IsWhiteSpace(character))
                picture.Prepare(font.Glyph(character, Bold));
    }

    /// <summary>The text in its lines, as it is seen now.</summary>
    internal TextLayout Layout()
    {
        Vector2 size = CanvasNode?.Size ?? Vector2.Zero;
        if (laidOutIn == size)
            return layout;
        laidOutIn = size;
        picture.MarkChanged();
        TextFormat format = Format();
        layout.Run(Characters, format, WidthFor(size));
        if (Fit && size.X > 0 && !IsFitting(size, mayTear: false))
        {
            Shrink(format, size, mayTear: false);
            // Smaller letters are worth it only for whole words.
            if (layout.IsTorn)
                Shrink(format, size, mayTear: true);
        }
        return layout;
    }

    /// <summary>It ends in "…" for want of room.</summary>
    public bool IsCut => Layout().IsCut;

    /// <summary>What is read on the screen: no tags.</summary>
    internal string Words => hasTags ? TextTags.Remove(Value) : Value;

    /// <summary>The upright rectangle of world space round the letters.</summary>
    internal Rect WorldArea
    {
        get
        {
            Vector2 size = new(Layout().Width, layout.Height);
            Rect area = Area;
            float top = area.YMax - (area.Height - size.Y) * Align.Share().Y;
            return Painter.Around(new(FirstX, top - size.Y, 0), new(FirstX + size.X, top, 0), Node.LocalToWorld);
        }
    }

    /// <summary>Cuts off what does not go into the rectangle, as an input field has it.</summary>
    internal bool IsCutOff { get; set; }

    /// <summary>How far the text is moved to the left within its rectangle.</summary>
    internal float Scroll { get; set; }

    /// <summary>Where a character of the first line begins, in the node's own space.</summary>
    internal float XOf(int index)
    {
        foreach (PlacedGlyph glyph in Layout().Glyphs)
            if (glyph.Index >= index)
                return FirstX + glyph.X;
        return FirstX + layout.Width;
    }

    /// <summary>The character of the first line whose beginning is the nearest.</summary>
    internal int IndexAt(float x)
    {
        foreach (PlacedGlyph glyph in Layout().Glyphs)
            if (x < FirstX + glyph.X + glyph.Advance / 2)
                return glyph.Index;
        return Characters.Length;
    }

    /// <summary>Height of the first line's middle, in the node's own space.</summary>
    internal float FirstLineMiddle => Area.YMax - (Area.Height - Layout().Height) * Align.Share().Y - layout.Lines[0].Height / 2;

    private float FirstX => Area.X + (Area.Width - layout.Width) * Align.Share().X;

    private Rect Area => CanvasNode is { } node ? node.Rect with { X = node.Rect.X - Scroll } : default;

    protected internal override void Draw(Painter painter, Color tint)
    {
        if (Layout().Glyphs.Count == 0 || CanvasNode is not null && IsOutOfSight(painter, Overhang))
            return;
        if (IsCutOff)
            painter.PushClip(CanvasNode!.WorldRect);
        picture.Draw(painter, tint, layout, Area);
        if (IsCutOff)
            painter.PopClip();
    }

    private ReadOnlySpan<char> Characters => value is null ? characters.AsSpan(0, characterCount) : Value;

    private TextFormat Format() =>
        new(Fonts.Load(Font), new(Size, Bold, false, null), LineHeight, Spacing, Wrap, hasTags, MaxLines, IsCentred: Align.Share().X == 0.5f);

    /// <summary>How far letters, outline and shadow may reach over the rectangle's edge, in world space.</summary>
    private float Overhang
    {
        get
        {
            float beyond = Math.Max(layout.Width - laidOutIn.X, layout.Height - laidOutIn.Y);
            float reach = Math.Max(beyond, 0) + Size + OutlineWidth + ShadowBlur + ShadowOffset.Length();
            return reach * Math.Max(MathF.Abs(Node.LocalToWorld.M11), 1);
        }
    }

    /// <summary>A rectangle that was given no size does not hold its text back.</summary>
    private static float WidthFor(Vector2 size) => size.X > 0 ? size.X : float.PositiveInfinity;

    private bool IsFitting(Vector2 size, bool mayTear) => !layout.IsCut && (mayTear || !layout.IsTorn)
        && layout.Height <= size.Y + 0.01f && layout.Width <= size.X + 0.01f;

    /// <summary>Finds the largest size that goes into the rectangle, in whole pixels.</summary>
    private void Shrink(TextFormat format, Vector2 size, bool mayTear)
    {
        int fits = (int)MathF.Ceiling(Math.Min(SmallestSize, Size)), tooLarge = (int)Size + 1;
        while (tooLarge - fits > 1)
        {
            int middle = (fits + tooLarge) / 2;
            layout.Run(Characters, format with { Scale = middle / Size }, WidthFor(size));
            if (IsFitting(size, mayTear))
                fits = middle;
            else
                tooLarge = middle;
        }
        layout.Run(Characters, format with { Scale = fits / Size }, WidthFor(size));
    }

    private void Write(string? text, bool withTags)
    {
        if (value == text && hasTags == withTags)
            return;
        (value, hasTags) = (text ?? "", withTags);
        characterCount = 0;
        MarkChanged();
    }

    private void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        MarkChanged();
    }

    private void MarkChanged()
    {
        preferredWidth = measured.Width = measuredBefore.Width = -1;
        laidOutIn = new(-1);
    }
}
