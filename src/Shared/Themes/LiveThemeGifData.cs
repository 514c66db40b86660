namespace Lumora;

/// <summary>A moving picture of a live theme.</summary>
public sealed class LiveThemeGifData : IAsset
{
    /// <summary>Its address.</summary>
    public string liveThemeGif = "";
    public string analyticsData = "";

    /// <summary>It is heard as well.</summary>
    public bool gifSound;
}
