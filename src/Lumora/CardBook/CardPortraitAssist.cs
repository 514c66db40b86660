/*
 * Opens a card over the whole screen as a flow: Open wraps Steps, which fills one Params object
 * stage by stage and then hands it to the popup. For a card the player has, the stages install its
 * files, make the movie playable and fetch the finer picture; other cards keep the look they came
 * with. A failed install or movie ends the run before the popup, while a picture that cannot be
 * fetched only leaves the ordinary look.
 */
using System.Collections;

namespace Lumora;

/// <summary>Shows a card as large as the screen allows; the player's own ones in pictures made for it, and some of them move.</summary>
public static class CardPortraitAssist
{
    private const int VideoWithoutPreview = 2066, PreviewWithoutVideo = 2065;

    /// <param name="data">The card.</param>
    /// <param name="cardParams">How it looks.</param>
    /// <param name="callback">Told once, when it has gone.</param>
    /// <param name="isMe">The player has it.</param>
    public static Flow<bool> Open(CardControl.Data data, CardLargeView.Params cardParams, Action? callback, bool isMe)
        => Flow.Run<bool>(_ => Steps(data, cardParams, isMe), _ => callback?.Invoke());

    private static IEnumerator Steps(CardControl.Data data, CardLargeView.Params cardParams, bool isMe)
    {
        CardPortraitPopup.Params view = new() { cardLargeParam = cardParams };
        // A movie and its preview count only as a pair, whoever has the card: one without the
        // other ends in a notice. Cards of special sets have neither path and pass.
        if (data.ZoomUpVideoOn != data.ZoomUpVideoPreviewOn)
        {
            yield return ViewControl.Ask(data.ZoomUpVideoOn ? VideoWithoutPreview : PreviewWithoutVideo);
            yield break;
        }
        if (isMe)
        {
            Flow<bool> install = InstallZoomUpCardAssist.Open(data);
            yield return install;
            if (!install.Answer)
                yield break;
            // The lock does not stop the opening; the popup shows this text instead of playing.
            // Where the unlock is R, a movie card of grade C gets it.
            if (cardParams.tier < data.ZoomUpCardVideoUnlock && (data.ZoomUpVideoOn || data.Theme is { IsSpecialType: true }))
                view.locked = LocaleControl.GetString(data.ZoomUpCardVideoDes);
        }
        if (isMe && data.ZoomUpCardVideoPath is { } movie)
        {
            string sound = Path.Combine(AppFolders.TemporaryCache, "card.ogg");
            // The work also sets view.soundPath, which is read only by the popup, after the wait
            // below.
            BackgroundWork<string> copying = Background.Run(() =>
            {
                string file = AssetControl.MakePlayable(movie);
                if (data.ZoomUpCardVideoSound && MovieSound.Extract(file, sound))
                    view.soundPath = sound;
                return file;
            });
            yield return LoadingIndicator.While(copying);
            if (copying.Fault is not null)
            {
                DebugX.LogError($"The movie of the card {data.Code} cannot be read: {copying.Fault.Message}");
                yield return ViewControl.Ask(VideoWithoutPreview);
                yield break;
            }
            view.videoPath = copying.Result!;
        }
        // The preview of the movie goes before the still picture.
        if (isMe && (data.ZoomUpCardVideoPreviewPath ?? data.ZoomUpCardImagePath) is { } photo)
        {
            WWWFile.Result? picture = null;
            Flow<bool> loading = Flow.Of<bool>(done => picture = WWWManaged.GetCdnTexture(photo, (isThere, _) => done(isThere)));
            yield return LoadingIndicator.While(loading);
            // Only the success of the fetch counts: the card gets the path, and the picture itself
            // is closed again.
            if (loading.Answer)
                (view.cardLargeParam, view.isZoomed) = (ZoomUp(data, cardParams, photo), true);
            picture?.Close();
        }
        yield return ViewControl.Ask("Custom/Popup_Card_PortraitView", view);
        // Waits for the popup to go, since a movie can play until then.
        AssetControl.DeleteFileVideo(AssetControl.PATH_FOLDER_VIDEO_CARD);
    }

    /// <summary>The same card in the finer pictures.</summary>
    private static CardLargeView.Params ZoomUp(CardControl.Data data, CardLargeView.Params cardParams, WWWFile.DownloadPath photo)
    {
        CardLargeView.Params zoomed = ViewControl.SetCardLarge(data, cardParams.tier, cardParams.level);
        zoomed.photoPath = photo;
        zoomed.tierPath = data.ThemeType?.GetGradeImagePath(cardParams.tier, ThemeTypeControl.TYPE.Zoom);
        zoomed.artistPath = data.Artist?.ArtistNameImageZoomPath;
        zoomed.themePath = data.Theme?.ZoomNameImagePath;
        return zoomed;
    }
}
