using System.Text;

namespace Kiln;

/// <summary>How a text is to be set, apart from its own tags.</summary>
/// <param name="IsCentred">Its lines shall be much the same length.</param>
/// <param name="Scale">Factor on all sizes, which makes a text fit.</param>
internal readonly record struct TextFormat(Font Font, GlyphStyle Style, float LineHeight, float Spacing, bool Wrap, bool HasTags, int MaxLines, bool IsCentred,
    float Scale = 1f);

/// <summary>One character in its place.</summary>
/// <param name="X">From the start of its line.</param>
/// <param name="Index">Its place in the text.</param>
internal readonly record struct PlacedGlyph(Glyph Glyph, GlyphStyle Style, float X, float Advance, int Index, bool IsBlank);

/// <param name="Top">From the top of the text.</param>
/// <param name="Baseline">From the top of the text.</param>
/// <param name="Start">Place in the text of its first character.</param>
internal readonly record struct TextLine(int FirstGlyph, int GlyphCount, float Width, float Top, float Height, float Baseline, int Start);

/// <summary>Breaks a text into lines and places its characters. One layout serves many texts; its lists are kept.</summary>
internal sealed class TextLayout
{
    // Widths add up in floating point: a text must go into the width that it was measured with.
    private const float Tolerance = 0.01f;
    private const int Ellipsis = '…';

    /// <param name="End">Where its lines may end.</param>
    /// <param name="IsTorn">A line ends where it should not, for want of room.</param>
    private readonly record struct Paragraph(float Width, LineEnd End = LineEnd.Word, bool IsWrapped = false, bool IsTorn = false);

    private readonly List<Paragraph> paragraphs = [];
    private readonly List<PlacedGlyph> glyphs = [];
    private readonly List<TextLine> lines = [];
    private readonly TextTags tags = new();
    private TextFormat format;
    private float maxWidth, x;
    private int lineFirst, lineStart;

    public List<PlacedGlyph> Glyphs => glyphs;

    public List<TextLine> Lines => lines;

    public float Width { get; private set; }

    public float Height { get; private set; }

    /// <summary>Not all of the text is there.</summary>
    public bool IsCut { get; private set; }

    /// <summary>A word has no room on a line.</summary>
    public bool IsTorn => paragraphs.Exists(static it => it.IsTorn);

    public void Run(ReadOnlySpan<char> text, in TextFormat textFormat, float width)
    {
        format = textFormat;
        paragraphs.Clear();
        Fill(text, width);
        if (IsCut)
            return;
        for (int i = 0; i < paragraphs.Count; i++)
            // In Chinese a line that is not centred may end in the middle of a phrase.
            if (paragraphs[i].IsWrapped && (format.IsCentred || LineBreaks.IsJapanese(text)))
                EndWithPhrases(text, i);
    }

    /// <summary>
    /// Lines end with phrases where that takes no more of them. Centred ones come as near to the same width as they can, too:
    /// there a few characters alone on the last line look like a mistake.
    /// </summary>
    private void EndWithPhrases(ReadOnlySpan<char> text, int index)
    {
        int count = lines.Count;
        (float width, _, _, bool mustTear) = paragraphs[index];
        for (LineEnd end = format.IsCentred ? LineEnd.Sentence : LineEnd.Phrase; ; end--)
        {
            if (!TryFill(text, width, end))
                continue;
            if (!format.IsCentred)
                return;
            float tooNarrow = width / 2, enough = width;
            while (enough - tooNarrow > format.Style.Size / 2)
            {
                float middle = (tooNarrow + enough) / 2;
                if (TryFill(text, middle, end))
                    enough = middle;
                else
                    tooNarrow = middle;
            }
            TryFill(text, enough, end);
            return;
        }

        bool TryFill(ReadOnlySpan<char> text, float width, LineEnd end)
        {
            paragraphs[index] = new(width, end);
            Fill(text, width);
            return lines.Count <= count && !IsCut && (mustTear || !paragraphs[index].IsTorn);
        }
    }

    /// <param name="text">All of it.</param>
    /// <param name="width">For paragraphs that have no width of their own yet.</param>
    private void Fill(ReadOnlySpan<char> text, float width)
    {
        glyphs.Clear();
        lines.Clear();
        tags.Begin(format.Style);
        Width = Height = 0;
        IsCut = false;
        int paragraph = 0;
        BeginLine(0);
        BeginParagraph(0, width);

        int before = -1, breakAt = -1, tearAt = -1;
        for (int i = 0; i < text.Length;)
        {
            if (format.HasTags && text[i] == '<' && tags.Read(text[i..]) is > 0 and int length)
            {
                i += length;
                continue;
            }
            Rune.DecodeFromUtf16(text[i..], out Rune rune, out int units);
            int character = rune.Value, index = i;
            i += units;
            if (character == '\n')
            {
                if (IsLastLine)
                {
                    if (i < text.Length)
                        CutLine();
                    break;
                }
                EndLine();
                BeginLine(i);
                BeginParagraph(++paragraph, width);
                before = breakAt = -1;
                continue;
            }
            if (IsInvisible(character))
                continue;

            if (before >= 0 && LineBreaks.IsAllowed(before, character, LineEnd.Anywhere))
                (LineBreaks.IsAllowed(before, character, paragraphs[paragraph].End) ? ref breakAt : ref tearAt) = glyphs.Count;
            Add(character, index);
            before = character;
            if (x <= maxWidth + Tolerance || LineBreaks.IsBlank(character) || glyphs.Count - lineFirst < 2)
                continue;

            if (!format.Wrap)
            {
                if (format.MaxLines == 0)
                    continue;
                CutLine();
                int next = text[i..].IndexOf('\n');
                i = next < 0 ? text.Length : i + next;
                continue;
            }
            if (IsLastLine)
            {
                CutLine();
                break;
            }
            bool isTorn = breakAt <= lineFirst;
            paragraphs[paragraph] = paragraphs[paragraph] with { IsWrapped = true, IsTorn = isTorn || paragraphs[paragraph].IsTorn };
            BreakLine(!isTorn ? breakAt : tearAt > lineFirst ? tearAt : glyphs.Count - 1);
            breakAt = -1;
        }
        EndLine();
    }

    private void BeginParagraph(int index, float width)
    {
        if (index == paragraphs.Count)
            paragraphs.Add(new(width));
        maxWidth = paragraphs[index].Width;
    }

    private bool IsLastLine => format.MaxLines > 0 && lines.Count + 1 >= format.MaxLines;

    private void Add(int character, int index)
    {
        GlyphStyle style = tags.Style with { Size = tags.Style.Size * format.Scale };
        Glyph glyph = format.Font.Glyph(character == '\t' ? ' ' : character, style.IsBold);
        float advance = glyph.Advance * style.Size + format.Spacing * format.Scale;
        glyphs.Add(new(glyph, style, x, advance, index, LineBreaks.IsBlank(character)));
        x += advance;
    }

    private void BeginLine(int start)
    {
        lineFirst = glyphs.Count;
        lineStart = start;
        x = 0;
    }

    /// <summary>What stands from that character on goes to a new line.</summary>
    private void BreakLine(int at)
    {
        int end = glyphs.Count;
        float start = glyphs[at].X;
        EndLine(at);
        BeginLine(glyphs[at].Index);
        lineFirst = at;
        for (int i = at; i < end; i++)
            glyphs[i] = glyphs[i] with { X = glyphs[i].X - start };
        x = glyphs[end - 1].X + glyphs[end - 1].Advance;
    }

    private void EndLine() => EndLine(glyphs.Count);

    private void EndLine(int end)
    {
        float size = format.Style.Size * format.Scale, ownSize = size;
        for (int i = lineFirst; i < end; i++)
            size = Math.Max(size, glyphs[i].Style.Size);
        Font font = format.Font;
        float letters = (font.Ascent + font.Descent) * size;
        float height = format.LineHeight > 0 ? format.LineHeight * format.Scale * size / ownSize : letters + font.Gap * size;
        float baseline = Height + (height - letters) / 2 + font.Ascent * size;

        // Blanks at the end of a line that goes on below hang over its edge.
        int last = end - 1;
        while (last >= lineFirst && end < glyphs.Count && glyphs[last].IsBlank)
            last--;
        float width = last < lineFirst ? 0 : glyphs[last].X + glyphs[last].Advance;
        lines.Add(new(lineFirst, end - lineFirst, width, Height, height, baseline, lineStart));
        Width = Math.Max(Width, width);
        Height += height;
    }

    /// <summary>Puts "…" at the end of the line, in place of what it has no room for.</summary>
    private void CutLine()
    {
        IsCut = true;
        int index = glyphs.Count > 0 ? glyphs[^1].Index : 0;
        float room = format.Font.Glyph(Ellipsis, tags.Style.IsBold).Advance * tags.Style.Size * format.Scale;
        while (glyphs.Count > lineFirst && x + room > maxWidth + Tolerance)
        {
            (x, index) = (glyphs[^1].X, glyphs[^1].Index);
            glyphs.RemoveAt(glyphs.Count - 1);
        }
        Add(Ellipsis, index);
    }

    /// <summary>Control characters, joiners and variation selectors: they have no picture of their own.</summary>
    private static bool IsInvisible(int character) => character < ' ' && character != '\t'
        || character is >= 0x7F and < 0xA0 or 0xAD or >= 0x200B and <= 0x200F or >= 0x202A and <= 0x202E or >= 0x2060 and <= 0x2064
            or >= 0xFE00 and <= 0xFE0F or 0xFEFF or >= 0xE0000 and <= 0xE01EF;
}
