namespace Lumora.Server;

/// <summary>A player's mailbox.</summary>
public sealed class MailState
{
    public List<Message> Messages = [];

    /// <summary>The number of the newest message.</summary>
    public long LastID;

    public void Add(Message message)
    {
        message.objectID = ++LastID;
        Messages.Add(message);
    }
}
