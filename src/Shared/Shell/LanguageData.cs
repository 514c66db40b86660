namespace Lumora;

/// <summary>How web addresses name a language; the code is a <see cref="Language"/>.</summary>
public sealed class LanguageData : IAsset
{
    public string? value;
}
