namespace Lumora;

/// <summary>Steps of lower resolution for weak machines. There are none: the picture follows the window, whose size is the player's.</summary>
public static class ScreenReducer
{
    /// <param name="idx">-1 for the screen's own.</param>
    public static void ResetResolution(int idx) { }
}
