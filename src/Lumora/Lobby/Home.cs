namespace Lumora;

/// <summary>The server's commands about what greets the player.</summary>
public sealed class Home : ICommand<Home>
{
    /// <summary>Tells when the player agreed to the terms.</summary>
    public static NetworkHandler storeUserAgreedAt(Action<NetworkHandler>? callback, long agreedAt) => Call(handle =>
    {
        if (handle.isSucceed)
            NetworkControl.IsUpdatePolicyToServer = false;
        callback?.Invoke(handle);
    }, [agreedAt], "TervikCmd.storeUserAgreedAt");
}
