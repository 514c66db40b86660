namespace Lumora;

/// <summary>A sound of a live theme.</summary>
public sealed class LiveThemeSoundData : IAsset
{
    /// <summary>Its address.</summary>
    public string liveThemeSound = "";
    public string analyticsData = "";
}
