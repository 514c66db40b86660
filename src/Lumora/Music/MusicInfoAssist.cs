using System.Collections;

namespace Lumora;

/// <summary>Shows what there is to know and to see about a song; what the player has earned since then is claimed before.</summary>
public static class MusicInfoAssist
{
    /// <param name="musicCode">The song.</param>
    /// <param name="callback">Runs when the player has seen enough; lists may look different now.</param>
    public static Flow<bool> Open(short musicCode, Action<bool>? callback = null) => Flow.Run<bool>(_ => Steps(musicCode), callback, true);

    private static IEnumerator Steps(short musicCode)
    {
        if (MusicControl.GetData(musicCode) is not { } music)
            yield break;
        if (MusicContentsDataControl.IsContentsOn(musicCode))
        {
            Flow<int> claims = new(), states = new();
            MusicContentsMissionControl.CheckActiveRewardMission(claims.End);
            yield return LoadingIndicator.While(claims);
            UserControl.GetUserMusicContentsStatus(states.End);
            yield return LoadingIndicator.While(states);
        }
        yield return ViewControl.Ask("Custom/Popup_MusicInfo", new MusicInfoPopup.Params { music = music });
    }
}
