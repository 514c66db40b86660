namespace Lumora;

/// <summary>The messages that wait for the player. There are none yet.</summary>
public static class MessageControl
{
    /// <param name="isForce">Asks the server even if it did so a moment ago.</param>
    /// <param name="callback">Gets the result code.</param>
    public static void GetMessageList(bool isForce, Action<int>? callback) => callback?.Invoke(GameControl.Succeeded);
}
