/*
 * Shows one of two pictures of a result at a time and saves the one that is showing. Building the
 * popup hands both textures from its parameters to the images and starts with the full one; the
 * toggle then swaps them. Saving runs as a coroutine and goes by the toggle, not by the active
 * image, so the two must agree.
 */
using System.Collections;

namespace Lumora;

/// <summary>Shows two pictures of a result and saves the one that the player chooses.</summary>
public sealed class ResultSharePopup : Popup<ResultSharePopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public Texture? fullCaptureImage, eraseTopBottomImage;
    }

    private const int Saved = 40103731;

    public RawImage fullCaptureImage = null!;
    public RawImage eraseTopBottomImage = null!;

    /// <summary>On, the picture does not tell whose result it is.</summary>
    public Toggle captureStateToggle = null!;

    protected override void OnBuild()
    {
        base.OnBuild();
        (fullCaptureImage.Texture, eraseTopBottomImage.Texture) = (Given.fullCaptureImage, Given.eraseTopBottomImage);
        // Toggle and images are set separately, so both must start at the full picture.
        captureStateToggle.SetQuietly(false);
        Show(isTrimmed: false);
    }

    public void OnChangeCaptureState(bool isTrimmed)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        Show(isTrimmed);
    }

    public void OnSave() => StartTask(Save());

    /// <summary>
    /// Leaves exactly one image active: true shows the trimmed one.
    /// </summary>
    private void Show(bool isTrimmed)
    {
        fullCaptureImage.Object.SetActive(!isTrimmed);
        eraseTopBottomImage.Object.SetActive(isTrimmed);
    }

    private IEnumerator Save()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        // Chosen before the wait, so a later switch of the toggle does not change what is saved.
        Texture picture = (captureStateToggle.IsOn ? Given.eraseTopBottomImage : Given.fullCaptureImage)!;
        BackgroundWork<bool> saving = VexaShareControl.SaveImage(picture, $"ZRV_{TimeControl.CurrentTime:yyyyMMdd_hh_mm_ss}");
        yield return LoadingIndicator.While(saving);
        // Read only once the wait is over; on false no toast appears.
        if (saving.Result)
            Toast.Show(Saved);
    }
}
