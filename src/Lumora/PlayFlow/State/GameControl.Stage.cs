namespace Lumora;

// The steps of the stage protocol. There is no server yet: they answer as if it had agreed, and nothing is charged.
public static partial class GameControl
{
    public const int Succeeded = 1000;

    /// <summary>Asks for the play to begin; the ticket goes only after the server has agreed.</summary>
    public static void StageStart(Action<int> callback)
    {
        SetAnniversaryValue(SelectedMusic);
        callback(Succeeded);
    }
}
