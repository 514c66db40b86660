namespace Lumora;

/// <summary>Lets the player keep a picture of a result.</summary>
public static class ResultShareAssist
{
    /// <param name="fullCaptureImage">All of the screen.</param>
    /// <param name="eraseTopBottomImage">The same without the player's name.</param>
    /// <param name="callback">Runs when the popup closes.</param>
    public static void Open(Texture fullCaptureImage, Texture eraseTopBottomImage, Action? callback) => ViewControl.OpenPopup(
        "Custom/Popup_Result_Share",
        // Two pictures of the whole screen are too much to be kept.
        new SharePopup.Params { pictures = [fullCaptureImage, eraseTopBottomImage], recycle = false },
        (_, _) => callback?.Invoke());
}
