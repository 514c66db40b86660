namespace Lumora;

/// <summary>The live themes that the player collects. There are none yet.</summary>
public static class LiveThemeControl
{
    public static void Close() { }
}
