namespace Lumora;

/// <summary>What is known of another player, on the screen. There is nothing yet.</summary>
public static class LeagueUserInfoAssist
{
    /// <summary>The records that are shown.</summary>
    public enum TYPE
    {
        Weekly,
        Arena,
    }

    /// <param name="userObjectID">The player.</param>
    /// <param name="viewType">What is shown first.</param>
    /// <param name="callback">Told whether the game has moved on to another scene.</param>
    public static Flow<bool> Open(long userObjectID, TYPE viewType, Action<bool>? callback = null)
        => Flow.Of(static done => ViewControl.OpenLocalePopup(PopupCodes.NOT_OPEN_YET, _ => done(false)), callback);
}
