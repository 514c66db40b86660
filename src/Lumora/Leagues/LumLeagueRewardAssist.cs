using System.Collections;

namespace Lumora;

/// <summary>Shows what the places of a week bring in the league of the day.</summary>
public static class LumLeagueRewardAssist
{
    /// <param name="callback">Told whether the popup was closed with OK.</param>
    public static Flow<bool> Open(Action<bool>? callback = null) => Flow.Run<bool>(Steps, callback);

    private static IEnumerator Steps(Flow<bool> flow)
    {
        PopupAnswer answer = ViewControl.Ask("Custom/Popup_LumLeague_Reward");
        yield return answer;
        flow.End(answer.IsOk);
    }
}
