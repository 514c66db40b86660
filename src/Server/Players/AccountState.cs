namespace Lumora.Server;

/// <summary>What an account has besides the record that the game sees.</summary>
public sealed partial class AccountState
{
    /// <summary>A present that comes once, for what the player has done.</summary>
    public const string SignedUp = "signed up", Linked = "linked";

    public PlayerInfo Info = new() { uiColorTop = "6434e6", uiColorBottom = "bc3086" };

    /// <summary>The presents that have come.</summary>
    public HashSet<string> Gifts = [];

    public bool IsOpen(string gift) => !Gifts.Contains(gift);

    /// <summary>When the player agreed to the terms.</summary>
    public long AgreedAt;

    /// <summary>The last days on which the player was there.</summary>
    public List<DateOnly> Days = [];

    /// <summary>When the player came back after a long time. The clock can have been wrong: the last one that it has passed counts.</summary>
    public List<long> Returns = [];
}
