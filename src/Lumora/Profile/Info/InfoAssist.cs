using System.Collections;
using System.Globalization;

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
        PlayerPage page = PlayerPage.Mine;
        TellBest(page);
        yield return LoadingIndicator.While(Flow.Of(done => AssetControl.PreloadTexture(page.Pictures, done)));
        PopupAnswer visit = ViewControl.Ask("Custom/Popup_Info", new PlayerPagePopup.Params());
        yield return visit;
        flow.End(visit.Popup is InfoPopup { IsChangeScene: true });
    }

    /// <summary>The server shows others what it was told last.</summary>
    private static void TellBest(PlayerPage page)
    {
        if (page.Book?.BestCardBook is { Group.Code: var group } && group != UserControl.BestCardbook)
            UserControl.SetStatistics(StatisticsInfoType.BestCardbook, "", group, null);
        if (page.Best is null || page.BestSong is not { } song)
            return;
        if (song.MusicID != UserControl.WeeklyBestScoreMusicCode || song.Score != UserControl.WeeklyBestScoreMusicScore)
            UserControl.SetStatistics(StatisticsInfoType.WeeklyBestScoreMusic, song.MusicID.ToString(CultureInfo.InvariantCulture), song.Score, null);
        if (page.BestCard?.ToCardJSON() is { } card && (card != Json.Write(UserControl.WeeklyLumoraCard) || song.Score != UserControl.WeeklyLumoraScore))
            UserControl.SetStatistics(StatisticsInfoType.WeeklyLumora, card, song.Score, null);
    }
}
