using System.Collections;

namespace Lumora;

/// <summary>Shows the player's own page.</summary>
public static class InfoAssist
{
    /// <summary>The card book was opened from the page, and leads back to it once.</summary>
    public static bool SavedInfoPopup { get; set; }

    /// <param name="callback">Told whether the game has moved on to another scene.</param>
    public static Flow<bool> Open(Action<bool>? callback = null) => Flow.Run(Steps, callback);

    public static void Close() => SavedInfoPopup = false;

    private static IEnumerator Steps(Flow<bool> flow)
    {
        SavedInfoPopup = false;
        // Without an answer the page shows what is known already.
        yield return LoadingIndicator.While(Flow.Of<int>(UserControl.GetMyStatistics));
        yield return LoadingIndicator.While(Flow.Of(static done => AssetControl.PreloadTexture(PlayerPage.Mine.Pictures, done)));
        PopupAnswer visit = ViewControl.Ask("Custom/Popup_Info", new PlayerPagePopup.Params());
        yield return visit;
        flow.End(visit.Popup is InfoPopup { IsChangeScene: true });
    }
}
