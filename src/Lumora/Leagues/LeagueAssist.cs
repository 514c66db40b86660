using System.Collections;
using System.Globalization;

namespace Lumora;

/// <summary>Opens the hub of the leagues, with what has changed since they were looked at.</summary>
public static class LeagueAssist
{
    /// <param name="type">The tab that comes first.</param>
    /// <param name="callback">Runs when the player closes the hub; not when it leads to another scene.</param>
    public static Flow<bool> Open(LeaguePopup.TYPE type, Action<bool>? callback = null) => Flow.Run<bool>(flow => Steps(flow, type), callback);

    /// <summary>Leads to a song in the league for which it was played, as far as the player is in it.</summary>
    public static void GoToSong(int music, bool isArena)
    {
        GameControl.LeagueMode = isArena && UserControl.IsArenaEntered ? GameControl.LEAGUE_TYPE.Arena : GameControl.LEAGUE_TYPE.Weekly;
        UriExecuteControl.OpenUri(new(string.Create(CultureInfo.InvariantCulture, $"zr://selectmusic?music={music}")), external: false);
    }

    private static IEnumerator Steps(Flow<bool> flow, LeaguePopup.TYPE type)
    {
        // A week without a play has nothing to claim, and the next one runs already.
        if (LeagueControl.IsReward(TimeControl.CurrentTime))
            yield return LoadingIndicator.While(Flow.Of<int>(LeagueControl.GetRank));
        // It ended while the player was in the lobby.
        yield return LeagueRewardAssist.Open();
        foreach (Action<Action<int>> load in new Action<Action<int>>[] { LumoraLeagueControl.GetRank, LumoraLeagueControl.GetMusic })
        {
            Flow<int> call = Flow.Of(load);
            yield return LoadingIndicator.While(call);
            if (call.Answer == GameControl.Succeeded)
                continue;
            yield return Flow.Of(ViewControl.OpenGetRecordErrorPopup);
            yield break;
        }
        yield return ViewControl.Ask("Custom/Popup_League_Weekly", new LeaguePopup.Params { type = type });
        flow.End(true);
    }
}
