namespace Lumora;

/// <summary>The messages that wait for the player.</summary>
public static partial class MessageControl
{
    /// <summary>The newest message that the player has seen in the list.</summary>
    private const string SeenKey = "msg_last";

    private static double refreshAt;

    /// <summary>Seconds after which the messages are asked for again.</summary>
    public static int RefreshTime { get; set; } = 300;

    /// <summary>By their numbers, the expired ones too.</summary>
    public static Dictionary<long, Data> Map { get; private set; } = [];

    /// <summary>Those that can be read, the newest first.</summary>
    public static List<Data> DisplayList => [.. Map.Values.Where(static it => !it.IsExpired).OrderByDescending(static it => it.ObjectID)];

    public static bool IsOpened { get; private set; }

    /// <summary>As much as there is to take, the free gift too, and what the player has not seen in the list.</summary>
    public static int NewCount
    {
        get
        {
            int seen = UserControl.Prefs.GetInt(SeenKey, 0);
            return DisplayList.Count(it => it.IsReceipt || it.ObjectID > seen) + (ADControl.IsEnabled(ADType.Message) ? 1 : 0);
        }
    }

    /// <summary>Cards wait in the mailbox because they found no room.</summary>
    public static bool IsNewInventoryFullMessage { get; set; }

    /// <summary>The mailbox has been on the screen since the last message came.</summary>
    public static bool IsOpenMessagePopup
    {
        get;
        set
        {
            field = value;
            Announce();
        }
    }

    /// <summary>Something can be taken without choosing.</summary>
    public static bool HasReceipt => DisplayList.Exists(static it => it is { IsReceipt: true, IsCardSelect: false });

    /// <summary>Something has come that nobody has fetched yet.</summary>
    public static void OnNewMessage()
    {
        Client.isNewMessage = true;
        IsOpenMessagePopup = false;
        BroadcastTunnel<string, object[]>.Notify("com.vexmoor.account.user.message", null);
    }

    public static void Close()
    {
        Map = [];
        IsOpened = IsNewInventoryFullMessage = IsOpenMessagePopup = false;
        refreshAt = 0;
    }

    /// <summary>Lets the marks at the mailbox count anew.</summary>
    public static void Announce() => BroadcastTunnel<string, object[]>.Notify("com.vexmoor.account.user.lobby.message", null);

    public static Data? Find(long objectID) => Map.GetValueOrDefault(objectID);

    /// <summary>Fetches the server's notices, and the messages when it is time.</summary>
    /// <param name="isForce">Asks for the messages even if they came a moment ago.</param>
    /// <param name="callback">Gets 1000, or why there is nothing new.</param>
    public static void GetMessageList(bool isForce, Action<int>? callback) => PostBox.pullNoticeMessage((handle, notices) =>
    {
        if (notices is not null)
            ServerNoticeControl.Take(notices.simpleNotice, notices.version);
        if (handle.isSucceed && (isForce || refreshAt < Clock.RealTime))
            PostBox.getMessageList((list, messages) =>
            {
                if (messages is not null)
                    Take(messages);
                callback?.Invoke(list.code);
            });
        else
            callback?.Invoke(handle.code);
    }, (short)ServerNoticeControl.ServerNoticeVersion);

    /// <summary>The player has the whole list before them.</summary>
    public static void MessageListSaveForClient()
    {
        if (Map.Count > 0)
            UserControl.Prefs.SetInt(SeenKey, (int)Map.Keys.Max());
    }

    internal static void Take(List<Message> messages)
    {
        refreshAt = Clock.RealTime + RefreshTime;
        Dictionary<long, Data> before = Map;
        Map = [];
        foreach (Message message in messages)
            Map[message.objectID] = new(message);
        IsNewInventoryFullMessage = IsOpened ? Map.Values.Any(it => it.IsInvenFullMsg && !before.ContainsKey(it.ObjectID)) : Client.isNewMessage;
        Client.isNewMessage = false;
        IsOpened = true;
        Announce();
    }
}
