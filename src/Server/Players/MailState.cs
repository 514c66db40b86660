namespace Lumora.Server;

/// <summary>A player's mailbox.</summary>
public sealed partial class MailState
{
    public List<Message> Messages = [];

    /// <summary>What there is to choose from, by messages that offer a card.</summary>
    public Dictionary<long, EventCardSelectContext> Offers = [];

    /// <summary>Which thing of its kind a message brings, where there are several.</summary>
    public Dictionary<long, int> Codes = [];

    /// <summary>The number of the newest message.</summary>
    public long LastID;

    /// <summary>The last days whose messages have come.</summary>
    public List<DateOnly> Days = [];

    /// <summary>The numbers of those messages of the first days that have come.</summary>
    public HashSet<int> Followed = [];

    /// <summary>The links whose messages have come.</summary>
    public HashSet<string> Links = [];

    /// <param name="message">Gets its number.</param>
    /// <param name="offer">The cards of which one can be chosen.</param>
    /// <param name="code">Which thing of its kind it brings.</param>
    public void Add(Message message, EventCardSelectContext? offer = null, int code = 0)
    {
        message.objectID = ++LastID;
        Messages.Add(message);
        if (offer is not null)
            Offers[message.objectID] = offer;
        if (code != 0)
            Codes[message.objectID] = code;
    }

    public void Remove(Message message)
    {
        Messages.Remove(message);
        Offers.Remove(message.objectID);
        Codes.Remove(message.objectID);
    }
}
