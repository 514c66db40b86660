namespace Lumora;

/// <summary>The live themes that the player collects. There are none yet.</summary>
public static class LiveThemeControl
{
    /// <summary>The book of themes may be opened.</summary>
    public static bool IsLiveThemeOpen { get; set; } = true;

    public static void Close() { }
}
