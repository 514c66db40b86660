namespace Lumora;

/// <summary>One text in every language.</summary>
public sealed class LocaleData : IAsset32
{
    public string? jaJP;
    public string? zhTW;
    public string? koKR;

    /// <summary>Null for a number that is no language; empty when the language has no text.</summary>
    public string? In(int language) => language switch
    {
        (int)Language.jaJP => jaJP ?? "",
        (int)Language.zhTW => zhTW ?? "",
        (int)Language.koKR => koKR ?? "",
        _ => null,
    };
}
