using System.Globalization;
using System.Text;

namespace Kiln;

/// <summary>A line that is being written: its text, the caret, and what is selected between the caret and the anchor.</summary>
internal sealed class TextEditor
{
    public string Value { get; private set; } = "";

    public int Caret { get; private set; }

    /// <summary>The selection's other end.</summary>
    public int Anchor { get; private set; }

    public int SelectionStart => Math.Min(Caret, Anchor);

    public int SelectionEnd => Math.Max(Caret, Anchor);

    public bool HasSelection => Caret != Anchor;

    public string Selected => Value[SelectionStart..SelectionEnd];

    /// <summary>Longest text in UTF-16 units; 0 is any length.</summary>
    public int Limit { get; set; }

    /// <summary>See <see cref="InputField.Validate"/>.</summary>
    public Func<string, int, char, char>? Validate { get; set; }

    /// <summary>Takes another text, cut to the limit; the caret stays where it can.</summary>
    public void Set(string text)
    {
        Value = Limit > 0 && text.Length > Limit ? text[..Whole(text, Limit)] : text;
        Caret = Whole(Value, Math.Min(Caret, Value.Length));
        Anchor = Whole(Value, Math.Min(Anchor, Value.Length));
    }

    /// <summary>Writes at the caret, in place of what is selected; leaves out what is refused or has no room.</summary>
    /// <returns>False when something was refused.</returns>
    public bool Insert(string text)
    {
        bool isTaken = true;
        RemoveSelection();
        foreach (Rune rune in text.EnumerateRunes())
        {
            // A character of two units comes in whole or not at all.
            string accepted = Accept(rune);
            isTaken &= accepted != "" || Rune.IsControl(rune);
            if (accepted == "" || Limit > 0 && Value.Length + accepted.Length > Limit)
                continue;
            Value = Value.Insert(Caret, accepted);
            Anchor = Caret += accepted.Length;
        }
        return isTaken;
    }

    /// <param name="way">-1 for what stands before the caret, 1 for what is behind it.</param>
    public void Delete(int way, bool wholeWord = false)
    {
        if (!HasSelection)
            Anchor = Next(way, wholeWord);
        RemoveSelection();
    }

    /// <param name="way">-1 to the left, 1 to the right.</param>
    /// <param name="select">Keep the anchor where it is.</param>
    public void Move(int way, bool wholeWord = false, bool select = false)
    {
        if (HasSelection && !select)
            MoveTo(way < 0 ? SelectionStart : SelectionEnd);
        else
            MoveTo(Next(way, wholeWord), select);
    }

    public void MoveTo(int index, bool select = false)
    {
        Caret = Whole(Value, Math.Clamp(index, 0, Value.Length));
        if (!select)
            Anchor = Caret;
    }

    public void SelectAll() => (Anchor, Caret) = (0, Value.Length);

    /// <summary>Selects the word, or the run of blanks, at a place.</summary>
    public void SelectWord(int index)
    {
        if (Value == "")
            return;
        index = Math.Clamp(index, 0, Value.Length - 1);
        bool isBlank = char.IsWhiteSpace(Value[index]);
        for (Anchor = index; Anchor > 0 && char.IsWhiteSpace(Value[Anchor - 1]) == isBlank;)
            Anchor--;
        for (Caret = index; Caret < Value.Length && char.IsWhiteSpace(Value[Caret]) == isBlank;)
            Caret++;
    }

    private void RemoveSelection()
    {
        Value = Value.Remove(SelectionStart, SelectionEnd - SelectionStart);
        Caret = Anchor = SelectionStart;
    }

    private string Accept(Rune rune)
    {
        string text = rune.ToString();
        if (Rune.IsControl(rune))
            return "";
        if (Validate is null)
            return text;
        StringBuilder accepted = new();
        foreach (char unit in text)
            if (Validate(Value.Insert(Caret, accepted.ToString()), Caret + accepted.Length, unit) is not '\0' and char answer)
                accepted.Append(answer);
        return accepted.Length == text.Length ? accepted.ToString() : "";
    }

    /// <summary>Where the caret goes from here: over a whole visible character, or to the next beginning of a word.</summary>
    private int Next(int way, bool wholeWord)
    {
        int at = Caret;
        if (!wholeWord)
        {
            if (way > 0)
                return at + StringInfo.GetNextTextElementLength(Value.AsSpan(at));
            int start = 0;
            for (int next = 0; next < at; next += StringInfo.GetNextTextElementLength(Value.AsSpan(next)))
                start = next;
            return start;
        }
        if (way < 0)
        {
            while (at > 0 && char.IsWhiteSpace(Value[at - 1]))
                at--;
            while (at > 0 && !char.IsWhiteSpace(Value[at - 1]))
                at--;
            return at;
        }
        while (at < Value.Length && !char.IsWhiteSpace(Value[at]))
            at++;
        while (at < Value.Length && char.IsWhiteSpace(Value[at]))
            at++;
        return at;
    }

    /// <summary>The nearest place at or before that one which does not part a character of two units.</summary>
    private static int Whole(string text, int index)
        => index > 0 && index < text.Length && char.IsLowSurrogate(text[index]) && char.IsHighSurrogate(text[index - 1]) ? index - 1 : index;
}
