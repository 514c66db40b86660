namespace Lumora.Server;

/// <summary>Takes to others what a player has bought for them. It waits in their mailboxes.</summary>
public sealed class Presents(Call call)
{
    public const int LongestMessage = 50;

    /// <summary>Said in place of a player who has written nothing.</summary>
    private const int Greeting = 70203002;

    /// <param name="goods">What it is.</param>
    /// <param name="receiver">A player, or an invented one, who writes back.</param>
    /// <param name="words">What goes with it.</param>
    public void Send(Goods[] goods, long receiver, string words)
    {
        if (call.People.Find(receiver) is { } inhabitant)
        {
            new Letters(call).SendThanks(inhabitant);
            return;
        }
        if (receiver == call.Player.Id || new Accounts(call.Store, call.Time).CreatedAt(receiver) == 0)
            throw new Refusal(ResponseCode.NOT_AVAILABLE_PRODUCT);
        foreach (Goods it in goods)
            call.Find(receiver).Mail.Add(new()
            {
                type = MessageType.GIFT,
                subject = Message.GIFT,
                sender = call.Player.Me.nickname,
                description = ToText(words),
                provideItem = it.Kind,
                quantity = it.Quantity,
            }, code: it.Code);
    }

    /// <summary>Only the makers of the game send pictures, links and codes of texts: others cannot begin as those do.</summary>
    private string ToText(string words)
    {
        string text = WordFilterData.Mask(words.Trim(), call.World.Rows<WordFilterData>());
        return text == "" ? $"{Message.CODE}{Greeting}" : text.StartsWith('{') || text.StartsWith(Message.CODE, StringComparison.Ordinal) ? $" {text}" : text;
    }
}
