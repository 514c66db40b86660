namespace Lumora.Server;

/// <summary>What an account has besides the record that the game sees.</summary>
public sealed class AccountState
{
    public PlayerInfo Info = new();

    /// <summary>When the player came back after a long time; 0 for never.</summary>
    public long ReturnedAt;
}
