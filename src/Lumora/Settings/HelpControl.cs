namespace Lumora;

/// <summary>The pictures that explain the scenes. There are none yet.</summary>
public static class HelpControl
{
    /// <summary>What there is to explain.</summary>
    public enum STATE
    {
        League,
        Music,
        Card,
        CardBook,
        Message,
        Store,
        Etc,
        Probability,
        LumLeague,
        LumMusic,
        LiveTheme,
        Store_LobbyBG,
    }

    /// <summary>Scenes offer their help.</summary>
    public static bool IsEnableHelp { get; set; } = true;

    public static bool IsOpened { get; private set; }

    public static void Open() => IsOpened = true;

    public static void Close() => IsOpened = false;
}
