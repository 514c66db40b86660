namespace Lumora;

/// <summary>A headphone from a rival who has passed the player.</summary>
public sealed class GiveSendHeadphone
{
    public long senderID;
    public int quantity = 1;
    public PaymentCategory? provideItem;
}
