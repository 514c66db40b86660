namespace Lumora;

/// <summary>The server's commands about plays.</summary>
public sealed class Game : ICommand<Game>
{
    /// <summary>Counts the download of a song. It is not sent yet and counts as answered.</summary>
    public static NetworkHandler createMusicDownload(Action<NetworkHandler>? callback, short musicCode)
    {
        NetworkHandler handler = new(callback, ignoreAsset: false, new());
        handler.doFake(new() { code = GameControl.Succeeded });
        return handler;
    }
}
