namespace Lumora.Server;

/// <summary>A player's mailbox.</summary>
public sealed class MailState
{
    public List<Message> Messages = [];

    /// <summary>What there is to choose from, by messages that offer a card.</summary>
    public Dictionary<long, EventCardSelectContext> Offers = [];

    /// <summary>The number of the newest message.</summary>
    public long LastID;

    /// <summary>The day whose message has come.</summary>
    public int LastDay;

    /// <param name="message">Gets its number.</param>
    /// <param name="offer">The cards of which one can be chosen.</param>
    public void Add(Message message, EventCardSelectContext? offer = null)
    {
        message.objectID = ++LastID;
        Messages.Add(message);
        if (offer is not null)
            Offers[message.objectID] = offer;
    }

    public void Remove(Message message)
    {
        Messages.Remove(message);
        Offers.Remove(message.objectID);
    }
}
