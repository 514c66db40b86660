namespace Lumora;

/// <summary>The server's commands about itself.</summary>
public sealed class Platform : ICommand<Platform>
{
    /// <summary>Asks for the server's time in milliseconds since 1970.</summary>
    public static NetworkHandler getTimestamp(Action<NetworkHandler, long> callback, bool isIgnoreAsset)
    {
        NetworkHandler handler = new(it => callback(it, new DateTimeOffset(Clock.UtcNow).ToUnixTimeMilliseconds()), isIgnoreAsset, new());
        Background.Publish(() => handler.doFake(new() { code = GameControl.Succeeded }));
        return handler;
    }
}
