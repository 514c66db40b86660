/*
 * Runs the showing of a card from start to end as one coroutine. Open wraps Steps in a Flow, which
 * needs a yes from InstallLiveThemeAssist, prepares the media in the background, opens the popup
 * and then watches it frame by frame, preparing each further card it asks for. When the popup is
 * over, the earlier music returns and the media files are deleted.
 */
using System.Collections;

namespace Lumora;

/// <summary>Shows a card of a live theme on a stage, with all that it can do.</summary>
public static class LiveThemeAssist
{
    public static bool IsViewingLiveTheme => Viewer is not null;

    private static LiveThemePopup? Viewer => Popup.Opened.OfType<LiveThemePopup>().FirstOrDefault(static it => it.IsOpened);

    /// <summary>Ends what the card sings: the game is left for a while.</summary>
    public static void StopPlayingSound() => Viewer?.StopSound();

    /// <param name="card">One that the player has.</param>
    /// <param name="callback">Told once, when it is over, also when the card could not be shown.</param>
    public static Flow<bool> Open(LiveThemeControl.ThemeCardItem card, Action? callback = null) => Flow.Run<bool>(_ => Steps(card), _ => callback?.Invoke());

    private static IEnumerator Steps(LiveThemeControl.ThemeCardItem card)
    {
        Flow<bool> install = InstallLiveThemeAssist.Open();
        yield return install;
        if (!install.Answer)
            yield break;
        BackgroundWork<LiveThemeMedia> media = LoadingIndicator.While(Background.Run(() => LiveThemeMedia.Prepare(card)));
        yield return media;
        if (media.Fault is not null)
        {
            yield return Refuse(card, media.Fault);
            yield break;
        }
        // Read before the next line changes the music, so that it can be put back at the end; with
        // an empty name nothing is put back.
        string music = BgmPlayer.SaveBgm.name;
        BgmPlayer.PlaySingle(AssetControl.BGM_LIVETHEME);
        PopupAnswer answer = ViewControl.Ask("Custom/Popup_LiveTheme", new LiveThemePopup.Params { card = card, media = media.Result! });
        LiveThemePopup? viewer = answer.Popup as LiveThemePopup;
        while (!answer.IsDone && !answer.IsCancelled)
        {
            yield return Until.NextFrame;
            // Without a viewer, or while it wants no other card, the loop just waits for another
            // frame.
            if (viewer?.Wanted is not { } next)
                continue;
            media = LoadingIndicator.While(Background.Run(() => LiveThemeMedia.Prepare(next)));
            yield return media;
            // The popup can be closed while the media load, and then nothing is left to show the
            // card in.
            if (answer.IsDone)
                break;
            if (media.Fault is null)
                viewer.ShowNext(next, media.Result!);
            else
            {
                // A card that fails leaves the popup open with the one it had.
                viewer.KeepCard();
                yield return viewer.StepAside(Refuse(next, media.Fault));
            }
        }
        if (music.Length > 0)
            BgmPlayer.PlaySingle(music);
        AssetControl.DeleteFileVideo(AssetControl.PATH_FOLDER_LIVETHEME_VIDEO);
        AssetControl.DeleteFileSound(AssetControl.PATH_FOLDER_LIVETHEME_SOUND);
    }

    private static Flow<bool> Refuse(LiveThemeControl.ThemeCardItem card, Exception fault)
    {
        DebugX.LogError($"The card {card.CardID} cannot be shown: {fault.Message}");
        return Flow.Of(ViewControl.OpenLiveThemeLivePhotoLoadFailPopup);
    }
}
