/*
 * Loads the server's data and then the resource files, in two passes that both report through
 * AssetControl.State. Load starts a pass and waits in Watch, which polls that state frame by
 * frame, moves the gauge and returns on Done, Except or UpdatedClientVersion. Load then goes on,
 * asks whether to try again, or resets the game.
 */
using System.Collections;

namespace Lumora;

// The data of the server, and the files that they speak of.
public partial class TitleScene
{
    private IEnumerator Load()
    {
        // Only an accepted retry comes round again, and it starts from the first pass; every other
        // outcome leaves the routine.
        while (true)
        {
            SetState(STATE.Loading);
            view.ShowLoading(TitleView.LOADING_TYPE.LoadingAsset);
            // Whoever was sent back from the lobby finds everything open.
            if (AssetControl.IsReturnTitle)
                AssetControl.State = AssetControl.STATE.Done;
            else
            {
                AssetControl.Open(requireTryDownload: NetworkStatusCheck.GetNetworkType() != NetworkStatusCheck.NETWORK_STATUS_TYPE.WIFI);
                yield return view.StartTask(Watch());
            }
            if (AssetControl.State == AssetControl.STATE.Done)
            {
                SetState(STATE.ResourceDownload);
                AssetControl.IsReturnTitle = false;
                // Watch would take the Done of the first pass for the end of the second and return
                // after one frame.
                AssetControl.State = AssetControl.STATE.None;
                AssetControl.StartResourceDownload();
                yield return view.StartTask(Watch());
            }
            // Done can only come from the second pass here, because the first one was cleared
            // above. A failure in either pass falls through to the questions below.
            if (AssetControl.State == AssetControl.STATE.Done)
            {
                AssetControl.State = AssetControl.STATE.None;
                view.HideLoading();
                yield break;
            }
            if (AssetControl.State == AssetControl.STATE.UpdatedClientVersion)
            {
                ViewControl.OpenClientUpdatedPopup();
                yield break;
            }
            PopupAnswer again = new(ViewControl.OpenDownloadFailedPopup);
            yield return again;
            if (again.IsOk)
                continue;
            SystemControl.Reset();
            yield break;
        }
    }

    /// <summary>Tells how it goes, until there is no more to come.</summary>
    private IEnumerator Watch()
    {
        AssetControl.STATE known = AssetControl.STATE.None;
        PopupAnswer? warning = null;
        while (known is not (AssetControl.STATE.Done or AssetControl.STATE.Except or AssetControl.STATE.UpdatedClientVersion))
        {
            yield return Until.NextFrame;
            // The last hundredth is for the end.
            view.UpdateLoadingGauge(AssetControl.State == AssetControl.STATE.Done ? 1 : AssetControl.Progress * 0.99f);
            warning = CheckTryDownload(warning);
            // The gauge and the warning are served each frame, but the view changes only when the
            // state does.
            if (AssetControl.State == known)
                continue;
            known = AssetControl.State;
            if (known == AssetControl.STATE.RejectDownload)
                view.ShowWaiting();
            else if (known == AssetControl.STATE.Download)
                view.ShowLoading(AssetControl.InstalledAssetVersion == 0 ? TitleView.LOADING_TYPE.Download
                    : AssetControl.IsUpdating ? TitleView.LOADING_TYPE.Updating : TitleView.LOADING_TYPE.Loading);
        }
    }

    /// <summary>Whoever may have to pay for what is downloaded is asked first.</summary>
    private static PopupAnswer? CheckTryDownload(PopupAnswer? warning)
    {
        // Watch passes in the last result each frame, so null opens the popup once and an
        // unanswered popup is handed back unchanged. Consent or a change to Wi-Fi releases the
        // download; a refusal quits.
        if (!AssetControl.IsRequireTryDownload || !AssetControl.IsDownloading)
            return warning;
        if (NetworkStatusCheck.GetNetworkType() == NetworkStatusCheck.NETWORK_STATUS_TYPE.WIFI || warning is { IsDone: true, IsOk: true })
            AssetControl.TryDownload();
        else if (warning is null)
        {
            LoadingIndicator.Complete();
            return new(ViewControl.OpenDownloadByDataWarningPopup_WithSetupWifi);
        }
        else if (warning.IsDone)
            SystemControl.Quit();
        return warning;
    }
}
