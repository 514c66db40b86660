namespace Lumora;

// The steps of the stage protocol. There is no server yet: they answer as if it had agreed, and nothing is charged.
public static partial class GameControl
{
    /// <param name="count">Headphones among the rewards of a league.</param>
    public delegate void StageCompleteCallback(int code, List<ProvideControl.Data>? list, int count);

    public const int Succeeded = Response.Succeeded;

    /// <summary>Asks for the play to begin; the ticket goes only after the server has agreed.</summary>
    public static void StageStart(Action<int> callback)
    {
        SetAnniversaryValue(SelectedMusic);
        callback(Succeeded);
    }

    /// <summary>Hands in a play of the league of the day.</summary>
    public static void LumoraLeagueComplete(StageCompleteCallback? callback) => callback?.Invoke(Succeeded, [], 0);

    /// <summary>Fetches the player's records and what there is to achieve this month.</summary>
    public static void GetStageStatus(Action<int>? callback) => callback?.Invoke(Succeeded);
}
