namespace Lumora;

/// <summary>The pictures that explain the scenes. There are none yet.</summary>
public static class HelpControl
{
    /// <summary>Scenes offer their help.</summary>
    public static bool IsEnableHelp { get; set; } = true;

    public static bool IsOpened { get; private set; }

    public static void Open() => IsOpened = true;

    public static void Close() => IsOpened = false;
}
