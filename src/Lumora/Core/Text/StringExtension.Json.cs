/*
 * Writes indented, JSON-like text into a StringBuilder and spreads existing JSON over lines. The
 * append helpers return the builder for chaining, and the caller owns the depth that the brace and
 * array helpers move by reference. FormatJson counts its own depth and shares only AppendIndent
 * with them.
 */
using System.Text;

namespace Ext.String;

public static partial class StringExtension
{
    private const string IndentUnit = "    ";

    public static StringBuilder AppendIndent(this StringBuilder sb, int indent)
    {
        // A depth of 0 or less adds nothing, so surplus closing brackets in FormatJson do no harm
        // here.
        for (int i = 0; i < indent; i++)
            sb.Append(IndentUnit);
        return sb;
    }

    public static StringBuilder AppendIndentText(this StringBuilder sb, int indent, string text) => sb.AppendIndent(indent).Append(text);

    /// <summary>
    /// Writes at the old depth, then raises it; the closing helpers lower it first, so both
    /// brackets line up.
    /// </summary>
    public static StringBuilder AppendOpenBrace(this StringBuilder sb, ref int indent) => sb.AppendIndent(indent++).Append('{');

    public static StringBuilder AppendCloseBrace(this StringBuilder sb, ref int indent) => sb.AppendIndent(--indent).Append('}');

    public static StringBuilder AppendOpenArray(this StringBuilder sb, ref int indent) => sb.AppendIndent(indent++).Append('[');

    public static StringBuilder AppendCloseArray(this StringBuilder sb, ref int indent) => sb.AppendIndent(--indent).Append(']');

    /// <summary>Spreads JSON over lines for people to read; it need not be valid.</summary>
    public static string FormatJson(this string str)
    {
        StringBuilder sb = new(str.Length * 2);
        bool isInString = false, isEscaped = false;
        int depth = 0;
        foreach (char c in str)
        {
            if (c == '"' && !isEscaped)
                isInString = !isInString;
            // A backslash that is itself escaped escapes nothing: the string "a\\" ends at its
            // last quote, while in "a\" that quote belongs to the text.
            isEscaped = c == '\\' && !isEscaped;
            if (isInString)
            {
                sb.Append(c);
                continue;
            }
            switch (c)
            {
                case '{' or '[':
                    sb.Append(c).Append('\n').AppendIndent(++depth);
                    break;
                case '}' or ']':
                    sb.Append('\n').AppendIndent(--depth).Append(c);
                    break;
                case ',':
                    sb.Append(c).Append('\n').AppendIndent(depth);
                    break;
                case ':':
                    sb.Append(": ");
                    break;
                default:
                    sb.Append(c);
                    break;
            }
        }
        return sb.ToString();
    }
}
