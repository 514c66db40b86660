/*
 * Tests how a Text component breaks lines, reads markup, measures itself, shrinks and draws. The
 * tests build their component with Make, change a property or two, and read the outcome from
 * Layout, from the preferred sizes or from what a Painter received. Lines turns a layout back into
 * strings, so expectations can be written as the text a reader would see. Frames are given in
 * pixels, which the theories work out as a number of letters times Size. The last test needs no
 * component and asks Fonts directly.
 */
namespace Lumora.Tests.Kiln;

public sealed class TextTest : EngineTest
{
    /// <summary>
    /// A full-width letter advances by its size, so a frame of 4 * Size holds four of them: 80
    /// pixels.
    /// </summary>
    private const float Size = 20f;

    private static Text Make(string value, float width, float height = 400)
    {
        Text text = new SceneObject("Text", onCanvas: true).Add<Text>();
        text.CanvasNode!.SetSize(new(width, height));
        (text.Value, text.Size) = (value, Size);
        return text;
    }

    /// <summary>What is seen, line by line: tags are gone, blanks at the end stay.</summary>
    private static string[] Lines(Text text)
    {
        TextLayout layout = text.Layout();
        // A glyph's Index points into Value with its tags still in it, so what was read as a tag
        // has no glyph and drops out here. Dots that replace a letter carry that letter's index
        // and therefore appear as the letter.
        return [.. layout.Lines.Select(line => string.Concat(layout.Glyphs.Skip(line.FirstGlyph).Take(line.GlyphCount).Select(it => text.Value[it.Index])))];
    }

    /// <summary>
    /// Lines are filled as far as they go, then moved back to an allowed break. In a frame of four,
    /// the comma may not begin a line, so it takes the letter before it along: three letters, then
    /// four. A katakana word moves down whole if it fits on a line; the six letters of the first
    /// one do not fit in three, so it is broken. A line break at the end leaves an empty last line.
    /// </summary>
    [Theory]
    [InlineData("あいうえおか", 4, "あいうえ|おか")]
    [InlineData("あいうえ、おか", 4, "あいう|え、おか")]
    [InlineData("あいう「え」お", 4, "あいう|「え」お")]
    [InlineData("スーパーカー", 3, "スー|パー|カー")]
    [InlineData("次のスコアへ", 4, "次の|スコアへ")]
    [InlineData("待って……ね", 4, "待っ|て……ね")]
    [InlineData("今日のリハーサルセット", 9, "今日の|リハーサルセット")]
    [InlineData("だれでも遊べるリハーサル", 6, "だれでも遊べ|るリハーサル")]
    [InlineData("곡을 선택하세요 지금", 6, "곡을 |선택하세요 |지금")]
    [InlineData("가나다라마바사", 4, "가나다라|마바사")]
    [InlineData("選曲，然後開始。", 7, "選曲，然後開|始。")]
    [InlineData("Tap to start", 3, "Tap to |start")]
    [InlineData("一行目\n\n三行目", 9, "一行目||三行目")]
    [InlineData("改行\r\nだけ\n", 9, "改行|だけ|")]
    public void LinesEndWhereTheWritingAllowsIt(string value, int widthInLetters, string expected)
    {
        Text text = Make(value, widthInLetters * Size);
        // Filling line by line belongs to this alignment; the next theory leaves Align as it is
        // and gets balanced lines.
        text.Align = Place.Left;
        Assert.Equal(expected.Split('|'), Lines(text));
    }

    /// <summary>
    /// Balance counts, not a full first line: the eleven Chinese letters in a frame of ten become
    /// six and five, not ten and one. Paragraphs are balanced apart, and one of exactly twenty
    /// letters still fits in a frame of twenty.
    /// </summary>
    [Theory]
    [InlineData("ネットワークを確認して、もう一度お試しください。", 20,
        "ネットワークを確認して、|もう一度お試しください。")]
    [InlineData("受け取れなかったカードはメールに届きます。", 20, "受け取れなかったカードは|メールに届きます。")]
    [InlineData("ゲームを始めるには、利用規約とプライバシーポリシーへの同意が必要です。", 20,
        "ゲームを始めるには、利用規約と|プライバシーポリシーへの同意が必要です。")]
    [InlineData("無法讀取玩家的卡片圖鑑", 10, "無法讀取玩家|的卡片圖鑑")]
    [InlineData("スーパーカー", 3, "スー|パー|カー")]
    [InlineData("네트워크를 확인하고 다시 시도해 주세요", 15, "네트워크를 확인하고 |다시 시도해 주세요")]
    [InlineData("受け取れなかったカードはメールに届きます。\nカードを整理してから受け取ってください。", 20,
        "受け取れなかったカードは|メールに届きます。|カードを整理してから受け取ってください。")]
    public void CentredLinesArePhrasesOfMuchTheSameLength(string value, int widthInLetters, string expected)
        => Assert.Equal(expected.Split('|'), Lines(Make(value, widthInLetters * Size)));

    /// <summary>
    /// Names of tags are read in either case. A tag that is unknown, never closed or has an
    /// unreadable value stays as text together with its partner. Where b and i cross, the closing b
    /// comes while i is still open and stays visible, whereas the closing i is read.
    /// </summary>
    [Theory]
    [InlineData("a<b>b</b><i>c</i>", "abc")]
    [InlineData("<size=30>大<color=#FF0000>赤</color></size>小", "大赤小")]
    [InlineData("<COLOR=yellow>x</Color>", "x")]
    [InlineData("1 < 2 <u>x</u> <b>open", "1 < 2 <u>x</u> <b>open")]
    [InlineData("<size=big>x</size> <color=#12>y</color>", "<size=big>x</size> <color=#12>y</color>")]
    [InlineData("<b><i>x</b></i>", "x</b>")]
    public void OnlyWholeKnownTagsAreRead(string value, string expected)
    {
        Text text = Make(value, 2000);
        text.Markup = value;
        Assert.Equal([expected], Lines(text));
    }

    [Fact]
    public void TagsNestAndEnd()
    {
        Text text = Make("", 2000);
        text.Markup = "<size=30>A<color=#FF000080>B</color></size>C";
        GlyphStyle[] styles = [.. text.Layout().Glyphs.Select(it => it.Style)];
        Color red = new Color32(255, 0, 0, 128);
        // B keeps the size of the outer tag and adds the colour, whose last byte, hex 80, is 128.
        // C is back at the component's own Size, and null means that no tag gave a colour.
        Assert.Equal([new(30, false, false, null), new(30, false, false, red), new(Size, false, false, null)], styles);

    }

    /// <summary>Whatever players typed comes as a value, and may be the same as the markup before it.</summary>
    [Fact]
    public void AValueHasNoTags()
    {
        Text text = Make("<b>x</b>", 2000);
        Assert.Equal(["<b>x</b>"], Lines(text));
        // Value keeps its tags after being read as markup, so the string is the same in all three
        // steps. A setter that skipped equal strings would miss the change of meaning.
        text.Markup = text.Value;
        Assert.Equal(["x"], Lines(text));
        text.SetText(text.Value);
        Assert.Equal(["<b>x</b>"], Lines(text));
    }

    [Fact]
    public void MeasuresAsItDraws()
    {
        Text text = Make("六文字の長さ", 4 * Size);
        text.LineHeight = 30;
        // PreferredWidth ignores the frame: six letters make 120. PreferredHeight goes by it: 80
        // pixels hold four letters, so there are two lines of 30.
        Assert.Equal(6 * Size, text.PreferredWidth, 0.01f);
        Assert.Equal(60, text.PreferredHeight, 0.01f);
        Assert.Equal(30, text.SizeAt(text.PreferredWidth).Y, 0.01f);

        // A frame of exactly the preferred size must not wrap, which a small rounding error in the
        // width would cause.
        text.CanvasNode!.SetSize(text.PreferredSize);
        Assert.Single(Lines(text));
        text.Spacing = 2;
        // Spacing counts after the last letter too: 6 * 22 = 132.
        Assert.Equal(6 * (Size + 2), text.PreferredWidth, 0.01f);
        text.Value = "";
        // An empty text still takes the height of one line.
        Assert.Equal(new(0, 30), text.PreferredSize);
    }

    [Fact]
    public void AFittedFrameIsAsWideAsTheLongestLine()
    {
        Text text = Make("確認して、もう一度試す", 0);
        // Eleven letters do not fit in ten, so they break into five and six. The frame then
        // shrinks to the longer line, 120, instead of keeping the 200 it was allowed.
        text.Object.Add<SizeFitter>().Max.X = 10 * Size;
        LayoutGroup.ArrangeAll(text.CanvasNode!);
        Assert.Equal(6 * Size, text.CanvasNode!.Size.X, 0.01f);
        Assert.Equal(["確認して、", "もう一度試す"], Lines(text));
    }

    [Fact]
    public void WhatHasNoRoomIsCutOrMadeSmaller()
    {
        Text cut = Make("あいうえおかきくけこ", 4 * Size);
        cut.MaxLines = 2;
        // Two lines of four leave room for eight of the ten letters. The eighth glyph is the dots,
        // which Lines shows as the letter they replaced; Letters tells them apart.
        Assert.Equal(["あいうえ", "おかきく"], Lines(cut));
        Assert.Equal(['…'], Letters(cut)[^1..]);
        cut.Wrap = false;
        Assert.Equal("あいう…", new(Letters(cut)));

        // The frame is 100 by 60. Starting at 60, the size falls until two lines of five fit,
        // which is at 20, and nothing is cut. SmallestSize ends the shrinking even if the text
        // does not fit yet.
        Text fit = Make("あいうえおかきくけこ", 5 * Size, 3 * Size);
        fit.Fit = true;
        fit.Size = 60;
        TextLayout layout = fit.Layout();
        Assert.Equal(10, layout.Glyphs.Count);
        Assert.Equal(20, layout.Glyphs[0].Style.Size);
        fit.SmallestSize = 40;
        Assert.Equal(40, fit.Layout().Glyphs[0].Style.Size, 0.01f);

        // Seven letters at 20 need 140 of the 100 pixels. Fit would rather shrink than split a
        // word, which takes about 14. With 16 as the smallest that is out of reach, so the word
        // breaks after five letters, as many as fit at 20.
        Text word = Make("リズムポイント", 5 * Size, 3 * Size);
        (word.Fit, word.Align) = (true, Place.Left);
        Assert.Equal(["リズムポイント"], Lines(word));
        word.SmallestSize = 16;
        Assert.Equal(["リズムポイ", "ント"], Lines(word));

        static char[] Letters(Text text)
        {
            Font font = Fonts.Load(text.Font);
            ushort dots = font.Glyph('…', false).Id;
            return [.. text.Layout().Glyphs.Select(it => it.Glyph.Id == dots ? '…' : text.Value[it.Index])];
        }
    }

    [Fact]
    public void ChangingNumbersAllocateNothing()
    {
        Text text = Make("", 300);
        Painter painter = new();
        // The first rounds let buffers, caches and compiled code settle. They reach eight digits,
        // more than any number in the measured rounds, so nothing has to grow later.
        for (int i = 0; i < 20; i++)
            Show(1111111L * i);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++)
            Show(1111111L * (i % 10));
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.Equal("9,999,999", text.Value);

        // The copy must carry over a text that was only ever written by SetNumber.
        SceneObject copy = text.Object.Clone();
        Assert.Equal("9,999,999", copy.Get<Text>()!.Value);

        void Show(long number)
        {
            text.SetNumber(number, "N0");
            painter.Begin();
            text.Draw(painter, Color.White);
        }
    }

    [Fact]
    public void LettersStandOnWholePixelsOnceTheyRest()
    {
        Text text = Make("口", 100);
        text.Node.LocalPosition = new(0.3f, 0.4f, 0);
        Assert.True(IsWhole(DrawnCorner()));
        text.Node.LocalPosition += new Vector3(0.5f, 0.5f, 0);
        // Drawing changes what the text remembers: the first draw after a move keeps the fraction,
        // and the second, at the same position, snaps to whole pixels. Two equal calls therefore
        // differ, and their order matters.
        Assert.False(IsWhole(DrawnCorner()));
        Assert.True(IsWhole(DrawnCorner()));

        Vector2 DrawnCorner()
        {
            Painter painter = new();
            painter.Begin();
            text.Draw(painter, Color.White);
            return painter.Vertices[0].Position;
        }

        static bool IsWhole(Vector2 point) => Vector2.Distance(point, new(MathF.Round(point.X), MathF.Round(point.Y))) < 0.001f;
    }

    [Fact]
    public void AMissingFontIsNamedOnce()
    {
        Font font = Fonts.Load("Fonts/NoSuchFont-Regular");
        // The name with and without its folder leads to the same font object, so the log has a
        // single entry.
        Assert.Same(font, Fonts.Load("NoSuchFont-Regular"));
        Assert.Single(Logged, it => it.Text.Contains("NoSuchFont-Regular"));
        // Glyph 0 is what a font uses for a missing character, so the substitute must really have
        // Japanese and Korean letters.
        Assert.NotEqual(0, font.Glyph('あ', true).Id);
        Assert.NotEqual(0, font.Glyph('한', false).Id);
    }
}
