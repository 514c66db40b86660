namespace Lumora;

/// <summary>The texts of a standard popup, by their codes.</summary>
public sealed class LocalePopupData : IAsset32
{
    public int icon;
    public int title;
    public int[]? messages;
    public int[]? buttons;
}
