namespace Lumora;

/// <summary>The notices that greet the player after the title. There are none yet.</summary>
public static class UpdateNoticeControl
{
    /// <summary>Seconds after which they are asked for again.</summary>
    public static int RefreshTime { get; set; } = 300;

    public static bool IsOpened { get; private set; }

    /// <param name="callback">Runs when the server's answer is there, good or bad.</param>
    public static void Open(Action? callback)
    {
        IsOpened = true;
        callback?.Invoke();
    }

    public static void Close() => IsOpened = false;
}
