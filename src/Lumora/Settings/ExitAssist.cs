namespace Lumora;

/// <summary>Asks whether to leave the game. It does not ask yet.</summary>
public sealed class ExitAssist
{
    public delegate void CompleteCallback(bool isOk);

    public static void Open(CompleteCallback callback) { }
}
