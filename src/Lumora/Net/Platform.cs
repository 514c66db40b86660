namespace Lumora;

/// <summary>The server's commands about itself.</summary>
public static partial class Platform
{
    /// <summary>Asks for the server's time in milliseconds since 1970.</summary>
    public static NetworkHandler getTimestamp(Action<NetworkHandler, long> callback, bool isIgnoreAsset)
    {
        NetworkHandler handler = new();
        Background.Publish(() =>
        {
            handler.status = NetworkHandler.STATUS.Succeed;
            callback(handler, new DateTimeOffset(Clock.UtcNow).ToUnixTimeMilliseconds());
        });
        return handler;
    }
}
