namespace Lumora;

/// <summary>The boxes of the collecting event on the screen. There are none yet.</summary>
public static class CollectEventAssist
{
    /// <param name="callback">Told of each opened box.</param>
    /// <param name="closecallback">Runs when the player leaves.</param>
    public static void Open(Action<bool>? callback, Action? closecallback) => closecallback?.Invoke();
}
