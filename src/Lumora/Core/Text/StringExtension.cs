using System.Net;
using System.Text;

namespace Ext.String;

/// <summary>Text tools that every screen uses: white space, names, addresses; numbers, dates and input rules in the other parts.</summary>
public static partial class StringExtension
{
    /// <summary>Turns one piece of a text into a value.</summary>
    public delegate T ToValue<T>(string text);

    public static bool IsSpace(this char input) => char.IsWhiteSpace(input);

    /// <summary>True when there is white space anywhere in the text.</summary>
    public static bool IsSpace(this string input) => input.Any(char.IsWhiteSpace);

    /// <summary>Also true for the empty text.</summary>
    public static bool IsAllSpace(this string input) => input.All(char.IsWhiteSpace);

    /// <summary>The text without any white space.</summary>
    public static string RemoveInPlaceCharArray(this string input) => string.Concat(input.Where(static c => !char.IsWhiteSpace(c)));

    /// <summary>The text without the token at both its ends; unchanged unless it has both.</summary>
    public static string? TrimChar(this string? str, char token) =>
        str is { Length: >= 2 } && str[0] == token && str[^1] == token ? str[1..^1] : str;

    /// <summary>What is left of a price text without its number.</summary>
    public static string ToCurrenySymbol(this string str) => string.Concat(str.Where(static c => !char.IsDigit(c) && c is not ('-' or ',' or '.')));

    public static string ToReverse(this string s) => string.Create(s.Length, s, static (span, text) =>
    {
        text.CopyTo(span);
        span.Reverse();
    });

    /// <summary>Percent-encodes a text for the query of an address.</summary>
    public static string EscapeURL(this string originStr) => WebUtility.UrlEncode(originStr).Replace("+", "%20");

    /// <summary>An absolute path with forward slashes.</summary>
    public static string NormalizePath(this string path, bool isDir)
    {
        if (!Path.IsPathRooted(path))
            path = Path.Combine(Directory.GetCurrentDirectory(), path);
        path = path.Replace('\\', '/');
        return isDir && !path.EndsWith('/') ? path + '/' : path;
    }

    public static byte[] Utf16ToUtf8(this string utf16String) => Encoding.UTF8.GetBytes(utf16String);

    /// <summary>Every character as "\u" with its code.</summary>
    public static string GetUnicodeString(this string s) => string.Concat(s.Select(static c => $"\\u{(int)c:x4}"));

    /// <summary>One value for each piece between the separators, empty pieces included.</summary>
    public static T[] ToArray<T>(this string? str, ToValue<T> parser, params char[] separator)
    {
        if (str is null)
            return [];
        string[] pieces = str.Split(separator);
        T[] values = new T[pieces.Length];
        for (int i = 0; i < pieces.Length; i++)
        {
            try
            {
                values[i] = parser(pieces[i]);
            }
            catch (Exception fault)
            {
                throw new ToArrayFailedException(i, pieces[i], str, fault);
            }
        }
        return values;
    }

    /// <summary>The value under a key as another type; without one <paramref name="log"/> says why.</summary>
    public static T? Parse<T>(this IDictionary<string, object?> json, string key, out string log)
    {
        log = "";
        if (!json.TryGetValue(key, out object? found))
            log = "is invalid key";
        else if (found is null)
            log = "is null";
        else
            return SystemExtension.ChangeType<T>(found);
        return default;
    }

    /// <summary>A piece of a text could not be read.</summary>
    public sealed class ToArrayFailedException(int index, string split, string str, Exception except) : Exception(null, except)
    {
        public int Index { get; } = index;
        public string Split { get; } = split;
        public string Str { get; } = str;
        public Exception Except { get; } = except;

        public override string Message => $"INDEX:{Index}, SPLIT:{Split}, STR:{Str},\nEXCEPT:{Except}";
    }
}
