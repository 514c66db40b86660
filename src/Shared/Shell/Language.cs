namespace Lumora;

/// <summary>The languages of the game.</summary>
public enum Language
{
    jaJP,
    zhTW,
    koKR,
}
