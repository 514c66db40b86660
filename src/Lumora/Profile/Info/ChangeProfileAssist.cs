using System.Collections;

namespace Lumora;

/// <summary>Lets the player take the portrait of an artist as profile picture.</summary>
public static class ChangeProfileAssist
{
    /// <param name="code">The present artist; -1 for none.</param>
    /// <param name="isCancellable">Off, the player cannot leave without one.</param>
    /// <param name="callback">Told whether it is another one, and which artist it is now.</param>
    public static Flow<(bool IsOk, int Code)> Open(int code, bool isCancellable, Action<(bool IsOk, int Code)>? callback = null)
        => Flow.Run(flow => Steps(flow, code, isCancellable), callback, (false, code));

    private static IEnumerator Steps(Flow<(bool, int)> flow, int before, bool isCancellable)
    {
        ArtistControl.Data[] artists = [.. ArtistControl.Ordered.Where(static it => it.IsProfileImage)];
        yield return LoadingIndicator.While(Flow.Of(done => AssetControl.PreloadTexture(artists.Select(static it => it.ProfileImagePath), done)));
        PopupAnswer choice = ViewControl.Ask("Custom/Popup_Info_ChangeProfile", new ChangeProfilePopup.Params
        {
            artists = artists,
            selectedIndex = Array.FindIndex(artists, it => it.Code == before),
            useBtnX = isCancellable,
            backBtnLock = !isCancellable,
            btnCancelText = isCancellable ? null : "",
        });
        yield return choice;
        if (!choice.IsOk || choice.Popup is not ChangeProfilePopup { SelectedIndex: >= 0 and var index })
            yield break;
        Flow<int> change = Flow.Of<int>(done => UserControl.ChangeProfileImage(artists[index], done));
        yield return LoadingIndicator.While(change);
        if (change.Answer == GameControl.Succeeded)
            flow.End((true, artists[index].Code));
    }
}
