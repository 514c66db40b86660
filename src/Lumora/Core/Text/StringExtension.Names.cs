/*
 * Breaks a display name into lines. OneLineNameConvert takes the first separator it finds, in the
 * order comma, bracket, space; a name with exactly two parts at a comma or bracket is broken there
 * whatever lineCount says. Other names go to JoinLines, with Words cutting those that have several
 * brackets.
 */
using System.Text;

namespace Ext.String;

public static partial class StringExtension
{
    /// <summary>Breaks a long name into about that many lines: at commas, else before brackets, else at spaces.</summary>
    public static string OneLineNameConvert(this string originStr, int lineCount)
    {
        // Characters wanted per line, fraction kept: 25 characters on 2 lines give 12.5.
        float target = (float)originStr.Length / lineCount;
        if (originStr.Contains(", "))
        {
            string[] parts = originStr.Split(", ");
            return parts.Length == 2 ? $"{parts[0]},\n {parts[1]}" : JoinLines(parts, ", ", target);
        }
        if (originStr.Contains(" ("))
        {
            string[] parts = originStr.Split('(');
            return parts.Length == 2 ? $"{parts[0]}\n({parts[1]}" : JoinLines(Words(originStr), " ", target);
        }
        return originStr.Contains(' ') ? JoinLines(originStr.Split(' '), " ", target) : originStr;
    }

    /// <summary>Cuts at spaces and behind closing brackets; what stands in brackets stays whole.</summary>
    private static List<string> Words(string name)
    {
        List<string> words = [];
        bool isInBrackets = false;
        int start = 0;
        for (int i = 0; i < name.Length; i++)
        {
            if (name[i] == '(')
                isInBrackets = true;
            else if (name[i] == ')' && isInBrackets)
            {
                isInBrackets = false;
                Take(i + 1, i + 1);
            }
            else if (name[i] == ' ' && !isInBrackets)
                Take(i, i + 1);
        }
        Take(name.Length, name.Length);
        return words;

        void Take(int end, int next)
        {
            // Skips the empty piece between a closing bracket and the space behind it: "Hat (Red
            // Blue) (x)" gives "Hat", "(Red Blue)" and "(x)".
            if (end > start)
                words.Add(name[start..end]);
            start = next;
        }
    }

    private static string JoinLines(IReadOnlyList<string> parts, string separator, float target)
    {
        StringBuilder sb = new();
        int length = 0;
        for (int i = 0; i < parts.Count; i++)
        {
            sb.Append(parts[i]);
            int added = parts[i].Length;
            if (i < parts.Count - 1)
            {
                sb.Append(separator);
                added += separator.Length;
                // The break falls behind the part that passes the target, so a line can run over
                // it. For "a b c d" on 2 lines the target is 3.5: "a " makes 2, "b " makes 4, and
                // the first break follows.
                if (length + added > target)
                {
                    sb.Append('\n');
                    length = 0;
                }
            }
            length += added;
        }
        return sb.ToString();
    }
}
