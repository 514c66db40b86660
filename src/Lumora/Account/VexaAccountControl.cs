namespace Lumora;

/// <summary>The account service. It is not connected yet.</summary>
public static class VexaAccountControl
{
    /// <summary>Players without an account hear of what it brings.</summary>
    public static bool _isVexaAccountJoinEventPopup { get; set; }

    /// <summary>Asks for what the player gets for an account.</summary>
    public static void RequestVexaAccountReward(Action<bool>? callback) => callback?.Invoke(false);

    /// <summary>Forgets the login of the service on this machine.</summary>
    public static void DeleteVexaAccountData() { }
}
