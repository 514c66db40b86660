namespace Lumora;

/// <summary>The server's commands about what greets the player.</summary>
public sealed class Home : ICommand<Home>
{
    /// <summary>Asks for what the link brings that opened the game.</summary>
    public static NetworkHandler takeURLSchemeReward(Action<NetworkHandler>? callback, string host) => Call(callback, [host], "TervikCmd.takeURLSchemeReward");

    /// <summary>Asks whether a partner has something for the player.</summary>
    public static NetworkHandler checkAd(Action<NetworkHandler, bool>? callback) => Call(callback, name: "TervikCmd.checkAd");

    public static NetworkHandler takeAdReward(Action<NetworkHandler>? callback, bool isTake) => Call(callback, [isTake], "TervikCmd.takeAdReward");

    /// <summary>Tells when the player agreed to the terms.</summary>
    public static NetworkHandler storeUserAgreedAt(Action<NetworkHandler>? callback, long agreedAt) => Call(handle =>
    {
        if (handle.isSucceed)
            NetworkControl.IsUpdatePolicyToServer = false;
        callback?.Invoke(handle);
    }, [agreedAt], "TervikCmd.storeUserAgreedAt");
}
