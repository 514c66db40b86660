namespace Lumora;

/// <summary>Hands over the headphones that others of the player's league have sent. No league runs yet.</summary>
public static class TakeHeadphoneAssist
{
    /// <param name="callback">Whoever calls goes on then.</param>
    public static void Open(Action? callback) => callback?.Invoke();
}
