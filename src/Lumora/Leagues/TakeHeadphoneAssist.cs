using System.Collections;

namespace Lumora;

/// <summary>Hands over the headphones of rivals who have passed the player since the last time.</summary>
public static class TakeHeadphoneAssist
{
    /// <param name="callback">Whoever calls goes on then.</param>
    public static void Open(Action? callback) => Flow.Run<bool>(static _ => Steps(), _ => callback?.Invoke());

    private static IEnumerator Steps()
    {
        // A week whose reward waits is over, and nobody passes anybody in it.
        if (!ViewControl.IsEscapeResult && (!ViewControl.IsEscapeTitle || LeagueControl.IsReward(TimeControl.CurrentTime)))
            yield break;
        List<GiveSendHeadphone>? gifts = null;
        yield return LoadingIndicator.While(LeagueWeekly.takeLeagueGiftAll((_, list) => gifts = list));
        if (gifts is not { Count: > 0 })
            yield break;
        UserControl.UpdateHeadphone(force: true);
        UserControl.FreeHeadphone += gifts.Count;
        foreach (Ranking sender in gifts.Select(static it => LeagueControl.GetRanking(it.senderID)).OfType<Ranking>())
            yield return ViewControl.Ask("Custom/Popup_Take_Headphone", new TakeHeadphonePopup.Params { sender = sender });
    }
}
