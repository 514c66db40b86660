namespace Lumora;

/// <summary>The server's commands about plays.</summary>
public sealed class Game : ICommand<Game>
{
    /// <summary>Counts the download of a song.</summary>
    public static NetworkHandler createMusicDownload(Action<NetworkHandler>? callback, short musicCode) => Call(callback, [musicCode], "TervikCmd.createMusicDownload");
}
