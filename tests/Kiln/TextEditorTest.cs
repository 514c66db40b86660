/*
 * Checks TextEditor by writing its state as one string with marks for caret and selection. Write
 * builds an editor from such a string and Show turns an editor back into one, so each case reads
 * as before, action and after.
 */
namespace Lumora.Tests.Kiln;

public sealed class TextEditorTest
{
    /// <summary>"|" is the caret, "[" the selection's other end.</summary>
    private static TextEditor Write(string marked)
    {
        TextEditor editor = new();
        editor.Set(marked.Replace("|", "").Replace("[", ""));
        // Each mark is looked up with the other one removed, so both places count in the plain
        // text: "a[bc|d" gives caret 3 and anchor 1.
        int caret = marked.Replace("[", "").IndexOf('|'), anchor = marked.Replace("|", "").IndexOf('[');
        // The selection starts where the first move ends. Without "[" both moves go to the caret,
        // and nothing is selected.
        editor.MoveTo(anchor < 0 ? caret : anchor);
        editor.MoveTo(caret, select: true);
        return editor;
    }

    private static string Show(TextEditor editor)
    {
        string text = editor.Value.Insert(editor.Caret, "|");
        // The "|" already put in shifts later places by one: with caret 1 and anchor 3, "abcd"
        // shows as "a|bc[d".
        return editor.HasSelection ? text.Insert(editor.Anchor + (editor.Anchor > editor.Caret ? 1 : 0), "[") : text;
    }

    /// <summary>
    /// The emoji is three code points in five UTF-16 units, yet it moves and goes as one character.
    /// With a selection, left and right only go to its edge.
    /// </summary>
    [Theory]
    [InlineData("あ|い", "left", "|あい")]
    [InlineData("あ|い", "select right", "あ[い|")]
    [InlineData("a[bc|d", "left", "a|bcd")]
    [InlineData("a[bc|d", "right", "abc|d")]
    [InlineData("x👩‍🎤|y", "left", "x|👩‍🎤y")]
    [InlineData("x👩‍🎤|y", "back", "x|y")]
    [InlineData("一つ 二つ|", "word left", "一つ |二つ")]
    [InlineData("|one two", "word right", "one |two")]
    [InlineData("one two|", "word back", "one |")]
    [InlineData("a[bc|d", "back", "a|d")]
    [InlineData("|ab", "back", "|ab")]
    [InlineData("|ab", "delete", "|b")]
    [InlineData("ab|", "delete", "ab|")]
    [InlineData("ab|", "right", "ab|")]
    [InlineData("one t|wo", "all", "[one two|")]
    public void KeysMoveAndDelete(string before, string key, string after)
    {
        TextEditor editor = Write(before);
        bool word = key.StartsWith("word");
        // The last word names the action; a word before it changes how it is done.
        switch (key.Split(' ')[^1])
        {
            case "left": editor.Move(-1, word); break;
            case "right": editor.Move(1, word, key.StartsWith("select")); break;
            case "back": editor.Delete(-1, word); break;
            case "delete": editor.Delete(1, word); break;
            case "all": editor.SelectAll(); break;
        }
        Assert.Equal(after, Show(editor));
    }

    /// <summary>
    /// A limit of 0 means none. The 👩 takes two units where one is left, so it is dropped, and the
    /// z after it still fits.
    /// </summary>
    [Theory]
    [InlineData("a[bc|d", "そら", 0, "aそら|d")]
    [InlineData("ab|", "cdef", 4, "abcd|")]
    [InlineData("ab[cd|", "xyz", 4, "abxy|")]
    [InlineData("abc|", "👩z", 4, "abcz|")]
    [InlineData("a|", "line\r\nbreak\t", 0, "alinebreak|")]
    public void WritingKeepsToTheLimitInUnits(string before, string text, int limit, string after)
    {
        TextEditor editor = Write(before);
        editor.Limit = limit;
        editor.Insert(text);
        Assert.Equal(after, Show(editor));
    }

    [Fact]
    public void EachCharacterCanBeChangedOrRefused()
    {
        TextEditor editor = Write("a|b");
        List<string> asked = [];
        editor.Validate = (text, place, unit) =>
        {
            // Asked once per UTF-16 unit, hence twice for 👩. The text already contains what was
            // accepted before, and '\0' refuses the unit.
            asked.Add($"{text} {place}");
            return char.IsSurrogate(unit) || unit == 'x' ? '\0' : char.ToUpperInvariant(unit);
        };
        editor.Insert("cx👩d");
        Assert.Equal("aCD|b", Show(editor));
        Assert.Equal(["ab 1", "aCb 2", "aCb 2", "aCb 2", "aCb 2"], asked);
    }

    [Fact]
    public void ANewTextKeepsTheCaretInside()
    {
        TextEditor editor = Write("abcdef|");
        editor.Limit = 3;
        editor.Set("ab👩cd");
        // Set cuts at the first character that doesn't fit: 👩 would make 4 units, and the c behind
        // it isn't taken either. The caret comes back from 6 to 2.
        Assert.Equal("ab|", Show(editor));
        editor.SelectWord(0);
        Assert.Equal("[ab|", Show(editor));
    }
}
