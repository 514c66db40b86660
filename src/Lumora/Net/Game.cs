namespace Lumora;

/// <summary>The server's commands about plays. They are not sent yet and count as answered.</summary>
public static partial class Game
{
    /// <summary>Counts the download of a song.</summary>
    public static NetworkHandler createMusicDownload(Action<NetworkHandler>? callback, short musicCode)
    {
        NetworkHandler handler = new() { status = NetworkHandler.STATUS.Succeed };
        callback?.Invoke(handler);
        return handler;
    }
}
