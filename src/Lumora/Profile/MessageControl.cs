namespace Lumora;

/// <summary>The messages that wait for the player. There are none yet.</summary>
public static class MessageControl
{
    /// <summary>Seconds after which the messages are asked for again.</summary>
    public static int RefreshTime { get; set; } = 300;

    /// <summary>Cards wait in the mailbox because they found no room.</summary>
    public static bool IsNewInventoryFullMessage { get; set; }

    /// <summary>The mailbox is on the screen.</summary>
    public static bool IsOpenMessagePopup
    {
        get;
        set
        {
            field = value;
            BroadcastTunnel<string, object[]>.Notify("com.vexmoor.account.user.lobby.message", null);
        }
    }

    /// <param name="isForce">Asks the server even if it did so a moment ago.</param>
    /// <param name="callback">Gets the result code.</param>
    public static void GetMessageList(bool isForce, Action<int>? callback) => callback?.Invoke(GameControl.Succeeded);
}
