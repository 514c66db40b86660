namespace Lumora;

/// <summary>The account service. It is not connected yet.</summary>
public static class VexaAccountControl
{
    /// <summary>Asks for what the player gets for an account.</summary>
    public static void RequestVexaAccountReward(Action<bool>? callback) => callback?.Invoke(false);
}
