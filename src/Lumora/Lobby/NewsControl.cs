namespace Lumora;

/// <summary>The news of the lobby. There are none yet.</summary>
public static class NewsControl
{
    /// <summary>Seconds after which they are asked for again.</summary>
    public static int RefreshTime { get; set; } = 300;

    /// <summary>The lobby shows the event's picture as a button.</summary>
    public static bool LobbyEventIcon { get; set; } = true;

    public static bool IsOpened { get; private set; }

    public static void Open() => IsOpened = true;

    public static void Close() => IsOpened = false;
}
