namespace Lumora;

/// <summary>A card of a live theme. Pictures are addresses, and empty for none.</summary>
public sealed class LiveThemeCardData : IAsset
{
    /// <summary>A card's code is that of its theme, then the artist's place in the group.</summary>
    public const int CodesOfTheme = 10;

    public short liveThemeID;
    public int artistID;

    /// <summary>Shown to whoever doesn't own it.</summary>
    public string emptyImageSmall = "", emptyImageLarge = "";
    public string liveThemeImageSmall = "", liveThemeImageLarge = "";

    /// <summary>The artist alone, and what lies behind: the card is seen into when it is turned.</summary>
    public string removeBGImageLarge = "", backdropImage = "";

    /// <summary>Stands behind a song.</summary>
    public string artistBgImage = "";
    public string liveThemeSignLarge = "", liveThemeSignSmall = "";
    public short? liveThemeSoundID, liveThemeGifID;
    public string analyticsData = "";
}
