namespace Lumora;

/// <summary>Who the player is to the server. Nobody is logged in yet.</summary>
public sealed class LoginControl
{
    public static LoginControl Instance { get; } = new();

    /// <summary>The ticket of the login queue, 0 without one.</summary>
    public ulong SequentialLoginID => 0;

    public static void SequentialLoginCancel() { }
}
