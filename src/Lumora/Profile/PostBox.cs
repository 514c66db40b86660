namespace Lumora;

/// <summary>The server's commands about the mailbox.</summary>
public sealed class PostBox : ICommand<PostBox>
{
    public static NetworkHandler getMessageList(Action<NetworkHandler, List<Message>?>? callback) => Call(callback);

    /// <summary>Fetches notices that are newer than those here.</summary>
    public static NetworkHandler pullNoticeMessage(Action<NetworkHandler, StageStartResponse?>? callback, short version) => Call(callback, [version]);

    public static NetworkHandler takeAttachment(Action<NetworkHandler, List<RecentProvide>?>? callback, long messageObjectID, bool isLimited) =>
        Call(callback, [messageObjectID, isLimited]);

    /// <summary>Takes everything but cards that have to be chosen.</summary>
    public static NetworkHandler takeAttachmentAll(Action<NetworkHandler, List<RecentProvide>?>? callback) => Call(callback);

    public static NetworkHandler takeAttachmentSelectItem(Action<NetworkHandler, List<RecentProvide>?>? callback, long messageID, int cardCode, bool isLimited)
        => Call(callback, [messageID, cardCode, isLimited]);

    public static NetworkHandler delete(Action<NetworkHandler>? callback, long messageObjectID) => Call(callback, [messageObjectID]);
}
