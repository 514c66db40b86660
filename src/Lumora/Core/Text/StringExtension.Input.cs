/*
 * Checks typed ids, passwords, codes, nicknames and email addresses, and takes unwanted characters
 * out of text. The nickname methods share one character test, IsRegular, so the check and the
 * clean-up agree on what may stay. IsValidEmail chooses between a pattern search and a
 * hand-written check that splits the address at its last '@' and judges each half apart. No method
 * changes shared state, so calls need no order.
 */
using System.Buffers;
using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Ext.String;

// What the account, profile and search forms accept. Lengths count UTF-16 units.
public static partial class StringExtension
{
    private const string PasswordSymbols = "!@#$%^&*()_+=[{]};:<>|./?,-";
    private const char VariationSelectorStart = '\uFE00';
    private const char VariationSelectorEnd = '\uFE0F';

    /// <summary>
    /// What counts as a symbol in a password; the set below adds five characters for IsHasSymbols.
    /// Both build on PasswordSymbols, so a change there moves both.
    /// </summary>
    private static readonly SearchValues<char> HasSymbols = SearchValues.Create(PasswordSymbols);
    private static readonly SearchValues<char> HasAllSymbols = SearchValues.Create(PasswordSymbols + "~`\\'\"");

    public enum EmailType
    {
        Regular,
        Vexa,
    }

    public static bool IsValidLength(this string? value, int min, int max) => value is not null && value.Length >= min && value.Length <= max;

    /// <summary>
    /// The test for empty text matters when min is 0, since All is true for a text without
    /// characters.
    /// </summary>
    public static bool IsValidID(this string? value, int min, int max) =>
        !string.IsNullOrEmpty(value) && value.IsValidLength(min, max) && value.All(char.IsAsciiLetterOrDigit);

    /// <summary>A password shorter than <paramref name="min2"/> has to mix letters, digits and symbols: two kinds at least.</summary>
    public static bool IsValidPassword(this string? value, int min1, int min2, int max)
    {
        if (string.IsNullOrEmpty(value) || !value.IsValidLength(min1, max))
            return false;
        // '~' and '`' may appear but count as no kind below, so a password of these alone fails at
        // any length.
        if (!value.All(static c => char.IsAsciiLetterOrDigit(c) || c is '~' or '`' || HasSymbols.Contains(c)))
            return false;
        // With min1 8 and min2 10, "abcdefgh" has one kind and fails, "abcdefg1" has two and
        // passes, and "abcdefghij" is long enough for one.
        int kinds = (value.Any(char.IsAsciiDigit) ? 1 : 0) + (value.Any(char.IsAsciiLetter) ? 1 : 0) + (value.AsSpan().ContainsAny(HasSymbols) ? 1 : 0);
        return kinds >= (value.Length < min2 ? 2 : 1);
    }

    /// <summary>Six characters, the first a digit.</summary>
    public static bool IsValidCode(this string? value) => value is { Length: 6 } && char.IsAsciiDigit(value[0]);

    public static bool IsHasSymbols(this string value) => value.AsSpan().ContainsAny(HasAllSymbols);

    /// <summary>True when a nickname holds nothing but printable ASCII, kana, Hangul and Chinese characters.</summary>
    public static bool IsRegularString(this string nickName) => nickName.Length > 0 && nickName.All(IsRegular);

    /// <summary>The nickname without the characters that it may not hold.</summary>
    public static string GenerateRegularString(this string nickName) => string.Concat(nickName.Where(IsRegular));

    /// <summary>
    /// Judges single UTF-16 units. The first range starts behind the space, so "a b" is refused and
    /// cleaned to "ab"; the last ends just below the surrogates, so emoji stored as pairs are
    /// dropped whole.
    /// </summary>
    public static bool IsRegular(this char c) => c is >= '\u0021' and <= '\u007E'
        or >= '\uFF01' and <= '\uFF5E' // full-width ASCII
        or >= '\u3000' and <= '\u301F'
        or >= '\u3041' and <= '\u30FE'
        or >= '\u4E00' and <= '\u9FFF'
        or >= '\uAC00' and <= '\uD7A3'
        or >= '\u1100' and <= '\u11FF'
        or >= '\u3130' and <= '\u318F'
        or >= '\uA960' and <= '\uA97F'
        or >= '\uD7B0' and <= '\uD7FF';

    public static bool IsVariationSelector(this char c) => c is >= VariationSelectorStart and <= VariationSelectorEnd;

    /// <summary>Replaces every character that a variation selector follows, with its selector.</summary>
    public static string ReplaceVariation(this string str, string toValue)
    {
        StringBuilder sb = new(str);
        // Scans the unchanged str, so the index holds while sb changes length. It starts at 1
        // because a selector in front has nothing before it.
        for (int i = 1; i < str.Length; i++)
            if (str[i].IsVariationSelector())
                sb.Replace(str.Substring(i - 1, 2), toValue);
        return sb.ToString();
    }

    /// <summary>
    /// <see cref="EmailType.Regular"/> accepts any text with an address in it; <see cref="EmailType.Vexa"/> wants the
    /// address alone, by the rules of the account service.
    /// </summary>
    public static bool IsValidEmail(this string? value, EmailType type)
    {
        if (string.IsNullOrEmpty(value))
            return false;
        return type switch
        {
            EmailType.Regular => RegularEmail.IsMatch(value),
            EmailType.Vexa => IsAccountAddress(value),
            _ => false,
        };
    }

    // Without backtracking no input, however made, takes long.
    private static readonly Regex RegularEmail = new(
        "[a-z0-9!#$%&'*+/=?^_`{|}~-]+(?:\\.[a-z0-9!#$%&'*+/=?^_`{|}~-]+)*@(?:[a-z0-9](?:[a-z0-9-]*[a-z0-9])?\\.)+[a-z0-9](?:[a-z0-9-]*[a-z0-9])?",
        RegexOptions.NonBacktracking | RegexOptions.CultureInvariant);

    private static bool IsAccountAddress(string value)
    {
        // A quoted name may hold an '@' itself, so the last one divides. Below 1 means no '@' or
        // nothing before it; past this test local[0] exists. An empty domain fails in
        // IsNamedDomain, which finds no dot.
        int at = value.LastIndexOf('@');
        if (at < 1)
            return false;
        ReadOnlySpan<char> local = value.AsSpan(0, at), domain = value.AsSpan(at + 1);
        return (local[0] == '"' ? IsQuotedLocal(local) : IsPlainLocal(local)) && (domain.StartsWith("[") ? IsNumericDomain(domain) : IsNamedDomain(domain));
    }

    /// <summary>
    /// A backslash before the last quote would escape it and leave the quoted text open.
    /// </summary>
    private static bool IsQuotedLocal(ReadOnlySpan<char> local) => local.Length >= 3 && local[^1] == '"' && local[^2] != '\\' && !local.Contains('\n');

    private static bool IsPlainLocal(ReadOnlySpan<char> local)
    {
        // The ends must be ASCII lower case, a digit or '_', which also rules out a dot there; the
        // loop below lets capitals and other scripts through in between.
        if (!IsEdge(local[0]) || !IsEdge(local[^1]) || local.Contains("..", StringComparison.Ordinal))
            return false;
        foreach (char c in local)
            if (!IsWordCharacter(c) && !"-!#$%&'*+/=?^`{}|~.".Contains(c))
                return false;
        return true;

        static bool IsEdge(char c) => IsLowerOrDigit(c) || c == '_';
    }

    private static bool IsNumericDomain(ReadOnlySpan<char> domain)
    {
        if (domain[^1] != ']')
            return false;
        int groups = 0;
        // The domain starts with '[' and ends with ']', so it has at least two characters and the
        // slice is valid.
        ReadOnlySpan<char> numbers = domain[1..^1];
        foreach (Range part in numbers.Split('.'))
        {
            ReadOnlySpan<char> group = numbers[part];
            if (group.Length is < 1 or > 3)
                return false;
            foreach (char c in group)
                if (!char.IsDigit(c))
                    return false;
            groups++;
        }
        return groups == 4;
    }

    private static bool IsNamedDomain(ReadOnlySpan<char> domain)
    {
        int dot = domain.LastIndexOf('.');
        if (dot < 0)
            return false;
        ReadOnlySpan<char> last = domain[(dot + 1)..], before = domain[..dot];
        if (last.Length is < 2 or > 24 || !IsLowerOrDigit(last[0]) || !IsLowerOrDigit(last[^1]))
            return false;
        foreach (char c in last)
            if (!IsLowerOrDigit(c) && c != '-')
                return false;
        foreach (Range part in before.Split('.'))
        {
            ReadOnlySpan<char> label = before[part];
            // The empty label in "a..com" is refused here, before label[0] is read.
            if (label.IsEmpty || !IsLowerOrDigit(label[0]))
                return false;
            foreach (char c in label)
                if (!IsWordCharacter(c) && c != '-')
                    return false;
        }
        return true;
    }

    private static bool IsLowerOrDigit(char c) => char.IsAsciiLetterLower(c) || char.IsAsciiDigit(c);

    private static bool IsWordCharacter(char c) => char.IsLetter(c) || char.GetUnicodeCategory(c) is UnicodeCategory.DecimalDigitNumber
        or UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark or UnicodeCategory.ConnectorPunctuation;
}
