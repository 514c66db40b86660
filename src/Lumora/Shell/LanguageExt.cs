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

    public static int GetIndex(this Language l) => l is Language.koKR or Language.zhTW ? (int)l : 0;
}
