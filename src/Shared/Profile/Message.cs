namespace Lumora;

/// <summary>A message in a player's mailbox, with or without something to take. Texts may be codes: "Locale@" and the number.</summary>
public sealed class Message
{
    /// <summary>Stands before the code of a text.</summary>
    public const string CODE = "Locale@";

    /// <summary>Subjects by which the game knows a message: cards that found no place, and a gift from another player.</summary>
    public const string INVENTORY_FULL = "Locale@1", GIFT = "Locale@9";

    public long objectID;
    public PaymentCategory? provideItem;
    public int? quantity;

    /// <summary>The player who sent it; null for the makers of the game.</summary>
    public string? sender;

    public MessageType type;
    public string subject = "";

    /// <summary>Also a JSON object with an "image", its "href" and the "text".</summary>
    public string description = "";

    public MessageStatus status;

    /// <summary>In milliseconds since 1970; counts for limited messages.</summary>
    public long expiredAt;

    /// <summary>The grade of a ticket, or what else names the item; it may be a code.</summary>
    public string? provideItemSub;

    public bool isLimited;
}
