using System.Globalization;

namespace Lumora;

/// <summary>How files and table columns name the languages.</summary>
public static class LanguageExt
{
    public static string GetSuffix(this Language l) => l switch
    {
        Language.koKR => "_ko",
        Language.zhTW => "_tw",
        _ => "_jp",
    };

    /// <summary>By whose rules texts are sorted.</summary>
    public static CultureInfo GetCulture(this Language l) => CultureInfo.GetCultureInfo(l switch
    {
        Language.koKR => "ko-KR",
        Language.zhTW => "zh-TW",
        _ => "ja-JP",
    });

    public static int GetIndex(this Language l) => l is Language.koKR or Language.zhTW ? (int)l : 0;
}
