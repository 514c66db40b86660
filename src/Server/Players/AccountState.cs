namespace Lumora.Server;

/// <summary>What an account has besides the record that the game sees.</summary>
public sealed class AccountState
{
    /// <summary>Pictures that were bought or given.</summary>
    public List<int> ProfileImages = [];

    public PlayerInfo Info = new();
}
