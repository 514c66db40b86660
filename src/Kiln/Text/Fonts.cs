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

    private static Font Open(string name)
    {
        (string family, string language, int sample) = name.Split('-')[0] switch
        {
            "NotoSansCJKjp" => ("Noto Sans CJK JP", "ja", 'あ'),
            "NotoSansCJKtc" => ("Noto Sans CJK TC", "zh-Hant", '繁'),
            string other => (other, "ja", 'あ'),
        };
        SKTypeface? regular = SKFontManager.Default.MatchFamily(family, SKFontStyle.Normal);
        if (regular is null)
        {
            regular = SKFontManager.Default.MatchCharacter(null, SKFontStyle.Normal, [language], sample) ?? SKTypeface.Default;
            Log.Warning($"Font '{name}' is not installed, '{regular.FamilyName}' takes its place");
        }
        SKTypeface bold = SKFontManager.Default.MatchFamily(regular.FamilyName, SKFontStyle.Bold) ?? regular;
        return new(name, regular, bold, language);
    }
}
