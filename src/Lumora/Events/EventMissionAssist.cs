namespace Lumora;

/// <summary>The missions of one event on the screen. There are none yet.</summary>
public static class EventMissionAssist
{
    /// <param name="eventCode">The event.</param>
    /// <param name="callback">Runs when all is over.</param>
    /// <param name="closecallback">Told how the player left.</param>
    /// <param name="loadedCallback">Runs when it is on the screen.</param>
    /// <param name="groupCode">The artist group whose missions are shown; 0 for all.</param>
    public static void Open(short eventCode, Action<bool>? callback, Action<UriExecuteControl.URI_RESULT>? closecallback, Action? loadedCallback, int groupCode)
    {
        callback?.Invoke(false);
        closecallback?.Invoke(UriExecuteControl.URI_RESULT.Cancel);
    }
}
