using SkiaSharp;

namespace Kiln;

/// <summary>All fonts by name.</summary>
public static class Fonts
{
    private const string First = "NotoSansCJKjp-DemiLight";

    private static readonly Dictionary<string, Font> Known = [];

    /// <summary>What a new text uses that names no other.</summary>
    public static string Default { get; set; } = First;

    internal static void Reset() => Default = First;

    /// <summary>The font behind a resource name such as "Fonts/NotoSansCJKjp-DemiLight"; its own name is the last part.</summary>
    public static Font Load(string resource)
    {
        string name = resource[(resource.LastIndexOf('/') + 1)..];
        if (!Known.TryGetValue(name, out Font? font))
            Known[name] = font = Open(name);
        return font;
    }

    /// <summary>The machine's typeface with the letters of a language; null when it has none.</summary>
    public static SKTypeface? Match(string language, SKFontStyle style)
    {
        // What every Linux can install, what Windows brings, and macOS.
        (string[] families, int sample) = language == "ja" ? ((string[])["Noto Sans CJK JP", "Yu Gothic UI", "Hiragino Sans"], 'あ')
            : (["Noto Sans CJK TC", "Microsoft JhengHei UI", "PingFang TC"], '繁');
        return families.Select(family => SKFontManager.Default.MatchFamily(family, style)).FirstOrDefault(static it => it is not null)
            ?? SKFontManager.Default.MatchCharacter(null, style, [language], sample);
    }

    private static Font Open(string name)
    {
        string family = name.Split('-')[0], language = family == "NotoSansCJKtc" ? "zh-Hant" : "ja";
        SKTypeface? regular = family.StartsWith("NotoSansCJK", StringComparison.Ordinal)
            ? Match(language, SKFontStyle.Normal) : SKFontManager.Default.MatchFamily(family, SKFontStyle.Normal);
        if (regular is null)
        {
            regular = Match(language, SKFontStyle.Normal) ?? SKTypeface.Default;
            Log.Warning($"Font '{name}' is not installed, '{regular.FamilyName}' takes its place");
        }
        SKTypeface bold = SKFontManager.Default.MatchFamily(regular.FamilyName, SKFontStyle.Bold) ?? regular;
        return new(name, regular, bold, language);
    }
}
