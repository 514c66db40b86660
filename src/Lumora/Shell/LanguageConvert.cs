using System.Globalization;

namespace Lumora;

public static class LanguageConvert
{
    /// <summary>The game's language for the machine's; Japanese where it speaks neither.</summary>
    public static Language ConvertLanguage(CultureInfo systemLanguage) => systemLanguage.TwoLetterISOLanguageName switch
    {
        "ko" => Language.koKR,
        "zh" when systemLanguage.Name is var name && (name.Contains("Hant") || name.EndsWith("TW") || name.EndsWith("HK") || name.EndsWith("MO")) =>
            Language.zhTW,
        _ => Language.jaJP,
    };
}
