/*
 * Opens the viewer for one picture or movie, as a sequence of waiting steps. A picture goes
 * straight to the popup, while a movie is first made playable in the background behind the loading
 * indicator. The still picture is loaded before the popup opens, and the movie folder is emptied
 * after it has been answered.
 */
using System.Collections;

namespace Lumora;

/// <summary>Shows a picture or movie about a song, which must be on this machine.</summary>
public static class MusicInfoContentViewAssist
{
    /// <param name="musicContentCode">The picture or movie.</param>
    /// <param name="callback">Runs when the player has seen enough.</param>
    public static Flow<bool> Open(short musicContentCode, Action<bool>? callback = null) => Flow.Run<bool>(_ => Steps(musicContentCode), callback, true);

    private static IEnumerator Steps(short musicContentCode)
    {
        if (MusicContentsDataControl.Find(musicContentCode) is not { } content)
        {
            DebugX.LogError($"There is no picture or movie {musicContentCode} about a song");
            yield break;
        }
        // This suits a picture as it stands; a movie later replaces photoPath with its preview and
        // adds videoPath, which is what makes the popup treat it as one.
        MusicInfoContentViewPopup.Params view = new() { photoPath = content.ContentResource };
        if (content is { Type: MusicContentInfo.Type.Video, ContentResource: { } movie })
        {
            BackgroundWork<string> copying = Background.Run(() => AssetControl.MakePlayable(movie));
            yield return LoadingIndicator.While(copying);
            if (copying.Fault is not null)
            {
                DebugX.LogError($"The movie {musicContentCode} about a song cannot be read: {copying.Fault.Message}");
                yield return ViewControl.Ask(PopupCodes.NOT_AVAILABLE);
                yield break;
            }
            (view.photoPath, view.videoPath) = (content.PreviewImage, copying.Result!);
        }
        yield return LoadingIndicator.While(Flow.Of(done => AssetControl.PreloadTexture([view.photoPath], done)));
        yield return ViewControl.Ask("Custom/Popup_MusicInfo_ContentView", view);
        // Must stay behind the wait for the popup, which plays from videoPath while it is open.
        AssetControl.DeleteFileVideo(AssetControl.PATH_FOLDER_VIDEO_MUSICCONTENT);
    }
}
