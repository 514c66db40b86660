namespace Lumora;

/// <summary>Live themes that are sold together. Each list is written as JSON, and empty for none.</summary>
public sealed class LiveThemePackageData : IAsset
{
    /// <summary>The codes of cards, whatever the name says.</summary>
    public string liveThemeID = "";
    public string liveThemeSoundID = "", liveThemeGifID = "";
}
