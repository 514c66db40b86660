namespace Lumora;

/// <summary>The viewer of live themes.</summary>
public sealed class LiveThemeAssist
{
    public static bool IsViewingLiveTheme => false;

    public static void StopPlayingSound() { }
}
