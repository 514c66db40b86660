/*
 * Checks the texts of the game and the choice of the language. LocaleControl answers from its
 * built-in table until downloaded rows are put into Storage, and goes back to the built-in ones
 * when these are disposed of. Two further tests read the shipped data and the game's own sources,
 * so that a missing translation, a differing placeholder or a text code without a row is found
 * here and not on the screen.
 */
using System.Text.RegularExpressions;

namespace Lumora.Tests.Shell;

public partial class LocaleControlTest : ShellTest
{
    /// <summary>
    /// The code of a text with two placeholders, for days and hours.
    /// </summary>
    private const int Left = 62503015;

    [Fact]
    public void Downloaded_texts_replace_the_built_in_ones_and_leave_them_as_a_fallback()
    {
        LocaleControl.Open();
        Assert.Equal("あと{0}日{1}時間", LocaleControl.GetString(Left));
        LocaleControl.LanguageCode = (short)Language.koKR;
        string korean = LocaleControl.GetString(Left);
        Assert.Equal("ko", LocaleControl.LanguageData?.value);

        // The downloaded rows have Japanese alone, while Korean is the chosen language.
        Storage<int, LocaleData>.Open([new() { code32 = Left, jaJP = "日本" }, new() { code32 = 5, jaJP = "五" }], static row => row.code32);
        // A downloaded row without the chosen language gives an empty text; neither the built-in
        // Korean nor the Japanese steps in.
        Assert.Equal("", LocaleControl.GetString(Left));
        Assert.Equal("日本", LocaleControl.GetStringWantlang(Left, 5));
        Assert.Equal(korean, LocaleControl.GetString_BuiltIn(Left));
        // A code that is no number and a code without a row both give an empty text.
        Assert.Equal(("五", "", ""), (LocaleControl.GetStringWantlang(5, 0), LocaleControl.TryParseString("12a"), LocaleControl.GetString(123)));
        // This closes the downloaded table, after which the built-in Korean text is found again.
        DisposeMap.DisposeAll();
        Assert.Equal(korean, LocaleControl.GetString(Left));
    }

    [Fact]
    public void A_language_of_a_later_version_counts_as_none()
    {
        LocaleControl.Open();
        // No language of this version has the number 7, so the stored value is passed over and the
        // machine's language is used.
        Prefs.SetInt("language", 7);
        Assert.Equal((false, (short)LocaleControl.MachineLanguage), (LocaleControl.IsLanguageChosen, LocaleControl.LanguageCode));
        // Setting a language counts as a choice even when it equals the one already in use.
        LocaleControl.LanguageCode = (short)LocaleControl.MachineLanguage;
        Assert.True(LocaleControl.IsLanguageChosen);
    }

    [Fact]
    public void Every_row_has_all_languages_with_the_same_placeholders()
    {
        LocaleControl.Open();
        Assert.Empty(Errors);
        Assert.DoesNotContain(Logged, static it => it.Level == LogLevel.Warning);
        Assert.All(Storage<int, LocaleData>.Values, static row =>
        {
            Assert.True(row is { jaJP: not null, zhTW: not null, koKR: not null }, $"Text {row.code32} lacks a language");
            Assert.True(Holes(row.jaJP) == Holes(row.zhTW) && Holes(row.jaJP) == Holes(row.koKR),
                $"Text {row.code32} has other placeholders in another language");
        });

        // Sorting and removing repeats lets a translation change the order or use a placeholder
        // twice: "{1} {0} {0}" and "{0} {1}" both give "{0},{1}".
        static string Holes(string text) => string.Join(',', Placeholder().Matches(text).Select(static it => it.Value).Distinct().Order());
    }

    [Fact]
    public void Every_text_code_that_the_game_uses_has_its_wording()
    {
        LocaleControl.Open();
        // The sources are looked up beside the assets folder, so this test needs the whole source
        // tree and not just a build.
        string game = Path.GetFullPath(Path.Combine(AppFolders.Assets, "..", "src", "Lumora"));
        IEnumerable<string> sources = Directory.EnumerateFiles(game, "*.cs", SearchOption.AllDirectories)
            .Concat(Directory.EnumerateFiles(Path.Combine(AppFolders.Assets, "layouts"), "*.xml", SearchOption.AllDirectories));
        string[] missing = [.. from file in sources
                            from Match use in CodeInUse().Matches(File.ReadAllText(file))
                            let code = int.Parse(use.Groups["code"].Value)
                            where !Storage<int, LocaleData>.Contains(code)
                            select $"{Path.GetFileName(file)} uses text {code}, which has no row in assets/data/locale_builtin.csv"];
        Assert.Empty(missing);
    }

    /// <summary>
    /// A format belongs to the match, so "{0:00}" and "{0}" count as different placeholders.
    /// </summary>
    [GeneratedRegex(@"\{\d[^}]*\}")]
    private static partial Regex Placeholder();

    // Codes have eight or nine digits, no other number in the sources has; layouts write them behind an "@".
    [GeneratedRegex(@"(?<![\w.#])(?<code>[1-9]\d{7,8})(?![\w.])")]
    private static partial Regex CodeInUse();
}
