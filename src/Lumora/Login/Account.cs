namespace Lumora;

/// <summary>The server's commands about accounts.</summary>
public sealed class Account : ICommand<Account>
{
    /// <summary>Tells the server that a new token has come, if one has, and uses it from then on.</summary>
    /// <param name="callback">Runs in any case.</param>
    public static void ApplyAccessToken(Action<NetworkHandler?> callback)
    {
        if (!Client.isRefreshAccessToken)
        {
            callback(null);
            return;
        }
        Client.isRefreshAccessToken = false;
        applyAccessToken(handle =>
        {
            Client.accessToken = Client.accessTokenNext;
            callback(handle);
        }).setExternalOption(ApiExceptControl.FLAG_KEEP_TOKEN);
    }

    /// <summary>Players whose names contain the text.</summary>
    public static NetworkHandler searchUser(Action<NetworkHandler, List<SearchUserInfo>?>? callback, string nickname) => Call(callback, [nickname]);

    private static NetworkHandler applyAccessToken(Action<NetworkHandler> callback) => Call(callback);
}
