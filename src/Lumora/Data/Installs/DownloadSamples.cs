/*
 * Supplies a sample of the download question with fixed values. It sets neither type nor
 * tipDelayTime, so they start as Music and 0 and the popup shows its song section.
 */
namespace Lumora;

internal static class DownloadSamples
{
    [Sample("Custom/Popup_Download_Confirm")]
    private static Popup.Params Song() => InstallPlan.Fill(new DownloadConfirmPopup.Params
    {
        downloadSize = InstallPlan.TellSize(12_900_000),
        albumPath = new(WWWFile.TYPE.Texture, "video/main_24.jpg"),
        groupName = "オルビナ",
        musicName = "ガラスの潮",
        bgColor = new(29, 58, 120, 255),
        nameColor = new(233, 244, 255, 255),
        tipDisplayTerm = ViewControl.LoadingTipTerm,
        delegateTipMessage = ViewControl.GetLoadingTip,
    });
}
