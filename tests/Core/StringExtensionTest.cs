/*
 * Pins down the text helpers: number and date formatting and parsing, JSON layout, line breaking,
 * validation of passwords, addresses and nicknames, and conversion to native memory. Most cases
 * are tables of input and expected result, and the odd rows mark the borders of each rule. Two
 * tests depend on more than their input: one switches the current culture and restores it, one
 * measures time.
 */
using System.Diagnostics;
using System.Globalization;

namespace Lumora.Tests.Core;

public class StringExtensionTest
{
    [Fact]
    public void Numbers_are_grouped_alike_in_every_culture()
    {
        CultureInfo before = CultureInfo.CurrentCulture;
        // German formatting swaps the roles of comma and dot, so a helper that followed the
        // current culture would fail here.
        CultureInfo.CurrentCulture = new("de-DE");
        try
        {
            Assert.Equal(["1,234,567", "0", "-1,234", "999"], new[] { 1234567, 0, -1234, 999 }.Select(static it => it.ToCommaSeparatedStringI()));
            Assert.Equal(["1,234.5", "1,234.57", "1,234"], new[] { 1234.5, 1234.567, 1234.0 }.Select(static it => it.ToCommaSeparatedStringR()));
            Assert.Equal("12,345", 12345.ToSeparatedString(',', 1, false, 2));
            // The largest double has 309 digits before the decimal point, and grouping by three
            // puts 102 commas between them.
            Assert.Equal(309 + 102, double.MaxValue.ToCommaSeparatedStringR().Length);
        }
        finally
        {
            CultureInfo.CurrentCulture = before;
        }
    }

    /// <summary>
    /// The width of 5 includes the prefix but not the sign: 42 with prefix 7 becomes 7 and 0042. A
    /// negative prefix supplies the sign itself, and a longer number is not cut.
    /// </summary>
    [Theory]
    [InlineData(42, null, "00042")]
    [InlineData(-42, null, "-00042")]
    [InlineData(42, 7L, "70042")]
    [InlineData(42, -7L, "-70042")]
    [InlineData(123456, null, "123456")]
    public void Numbers_are_filled_with_zeros(long value, long? prefix, string expected) => Assert.Equal(expected, value.ToZeroFilledString(5, prefix));

    /// <summary>
    /// Trimming starts behind the sign, so "-70042" less one digit reads as -0042, which is -42.
    /// Text with nothing left, unreadable text and null give 0.
    /// </summary>
    [Theory]
    [InlineData("70042", 1, 42)]
    [InlineData("-70042", 1, -42)]
    [InlineData("-42", 0, -42)]
    [InlineData("7", 1, 0)]
    [InlineData("x", 0, 0)]
    [InlineData(null, 0, 0)]
    public void Filled_numbers_are_read_behind_their_prefix(string? text, int trimCount, long expected) => Assert.Equal(expected, text.ToLong(trimCount));

    /// <summary>
    /// The month must lie within 1 to 12, but the day is not checked against the month's length, so
    /// 31 February survives. Other separators and null give the first day of year 0.
    /// </summary>
    [Theory]
    [InlineData("2023.02.31", "2023.02.31")]
    [InlineData("2023.13.01", "0000.01.01")]
    [InlineData("2023.00.10", "0000.01.01")]
    [InlineData("2023-01-01", "0000.01.01")]
    [InlineData(null, "0000.01.01")]
    public void Dates_that_are_none_read_as_no_date(string? text, string expected) => Assert.Equal(expected, text.ToYYYY_MM_DD().ToString());

    [Fact]
    public void Json_is_spread_over_lines()
    {
        Assert.Equal("[\n    1,\n    [\n        2,\n        3\n    ]\n]", "[1,[2,3]]".FormatJson());
        // Even an empty object gets its indented line.
        Assert.Equal("{\n    \n}", "{}".FormatJson());
        // The escaped quote does not end the string, so the brace, comma and colon after it stay
        // untouched. The doubled backslash is complete in itself, so the next quote does close the
        // string and the comma after it breaks the line.
        Assert.Equal("""["a\"{,:\\",""".Replace("[", "[\n    ") + "\n    1", """["a\"{,:\\",1""".FormatJson());
    }

    /// <summary>
    /// In the rows with spaces only, the first space is kept and each later one is followed by a
    /// break. A comma breaks behind itself, an opening bracket in front.
    /// </summary>
    [Theory]
    [InlineData("Ann, Bob", "Ann,\n Bob")]
    [InlineData("Star (One)", "Star \n(One)")]
    [InlineData("four tw oo", "four tw \noo")]
    [InlineData("a b c d", "a b \nc \nd")]
    [InlineData("single", "single")]
    public void Long_names_are_broken_into_lines(string name, string expected) => Assert.Equal(expected, name.OneLineNameConvert(2));

    [Fact]
    public void Pieces_that_cannot_be_read_are_named()
    {
        Assert.Equal([1, 2], "1,2".ToArray(int.Parse, ','));
        // The empty middle piece makes int.Parse fail, and the exception carries its position, 1.
        Assert.Equal(1, Assert.Throws<StringExtension.ToArrayFailedException>(() => "1,,2".ToArray(int.Parse, ',')).Index);
        Assert.Equal("$", "$1,234.50".ToCurrenySymbol());
        Assert.Equal("a%20b%26", "a b&".EscapeURL());
    }

    /// <summary>
    /// Letters alone need 8 characters, letters with digits only 6. The last two rows mix letters
    /// and digits at length 7 and still fail, because a space or an apostrophe is refused.
    /// </summary>
    [Theory]
    [InlineData("abcdefg", false)]
    [InlineData("abcdefgh", true)]
    [InlineData("abcdef1", true)]
    [InlineData("abcde~", false)]
    [InlineData("abcde 1", false)]
    [InlineData("abcde'1", false)]
    public void Short_passwords_mix_two_kinds_of_characters(string password, bool isValid) => Assert.Equal(isValid, password.IsValidPassword(6, 8, 12));

    /// <summary>
    /// The regular rule searches for an address inside the text, which is why surrounding words, a
    /// doubled dot or a final line break pass. The account rule must match the whole text, but also
    /// takes quoted names and a bracketed address of four numbers. Both refuse capitals in the
    /// domain.
    /// </summary>
    [Theory]
    [InlineData("me@example.com", true, true)]
    [InlineData("write to me@example.com now", true, false)]
    [InlineData("me@EXAMPLE.com", false, false)]
    [InlineData("a.b@x-y.example.co", true, true)]
    [InlineData("a..b@example.com", true, false)]
    [InlineData("a.@example.com", false, false)]
    [InlineData("mE.e@example.com", true, true)]
    [InlineData("\"any thing\"@example.com", false, true)]
    [InlineData("\"x\\\"@example.com", false, false)]
    [InlineData("me@[127.0.0.1]", false, true)]
    [InlineData("me@[127.0.0]", false, false)]
    [InlineData("me@example.c", true, false)]
    [InlineData("me@example", false, false)]
    [InlineData("me@example.com\n", true, false)]
    [InlineData("@example.com", false, false)]
    public void Addresses_follow_the_rules_of_their_service(string address, bool regular, bool account)
    {
        Assert.Equal(regular, address.IsValidEmail(StringExtension.EmailType.Regular));
        Assert.Equal(account, address.IsValidEmail(StringExtension.EmailType.Vexa));
    }

    [Fact]
    public void No_address_takes_long_to_refuse()
    {
        // About 60,000 characters that look like a domain until the last one; a pattern that
        // retried every way of splitting them would run very long.
        string evil = "a@" + string.Concat(Enumerable.Repeat("aa.", 20_000)) + "!";
        Stopwatch watch = Stopwatch.StartNew();
        Assert.False(evil.IsValidEmail(StringExtension.EmailType.Vexa));
        // Where it does take long, it takes minutes.
        Assert.True(watch.Elapsed < TimeSpan.FromSeconds(20));
    }

    [Fact]
    public void Nicknames_hold_only_known_scripts()
    {
        Assert.Equal("!Ａか한語", "!Ａか 한é語😀".GenerateRegularString());
        Assert.False("a b".IsRegularString());
        Assert.False("".IsRegularString());
        // In .NET a dollar anchor also matches before a final line break, so this case needs a
        // stricter end.
        Assert.False("12345\n".IsValidID(1, 9));
        Assert.False("".IsValidID(0, 9));
        Assert.True("1abcde".IsValidCode());
        // The selector goes together with the character before it; the leading one has none and
        // stays.
        Assert.Equal("\uFE0Fb", "\uFE0Fa\uFE0Fb".ReplaceVariation(""));
    }

    [Fact]
    public void Native_texts_end_with_a_zero()
    {
        nint text = NativeStringConverter.ToNativeUtf8("夏", out int length);
        // The length includes the closing zero: three bytes for the character plus one.
        Assert.Equal((4, "夏"), (length, NativeStringConverter.ToManagedStringFromUtf8(text)));
        Assert.Equal([0xE5, 0xA4, 0x8F, 0], NativeStringConverter.ToByte(text, length)!);
        NativeStringConverter.FreeNativeStr(text);
        // Empty text yields a zero pointer, which reads back as empty text. The tuple is evaluated
        // from left to right, so the last item sees the length just written.
        Assert.Equal((0, "", 0), (NativeStringConverter.ToNativeAscii("", out length), NativeStringConverter.ToManagedStringFromUtf8(0), length));

        nint texts = NativeStringConverter.AllocNativeStringArray(["a", "", "b"]);
        // The release must be given the same count as the array, empty text included.
        NativeStringConverter.ReleaseNativeStringArray(texts, 3);
    }
}
