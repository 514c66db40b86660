using System.Collections;

namespace Lumora;

/// <summary>Shows two pictures of the same thing, and saves the one that the player chooses.</summary>
public sealed class SharePopup : Popup<SharePopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public Texture[] pictures = [];

        /// <summary>The second one is shown first.</summary>
        public bool isSecond;
    }

    private const int Saved = 40103731;

    public RawImage[] images = [];

    /// <summary>On, it is the second picture.</summary>
    public Toggle captureStateToggle = null!;

    protected override void OnBuild()
    {
        base.OnBuild();
        for (int i = 0; i < images.Length; i++)
            images[i].Texture = Given.pictures.ElementAtOrDefault(i);
        captureStateToggle.SetQuietly(Given.isSecond);
        Show(Given.isSecond);
    }

    public void OnChangeCaptureState(bool isSecond)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        Show(isSecond);
    }

    public void OnSave() => StartTask(Save());

    private void Show(bool isSecond)
    {
        images[0].Object.SetActive(!isSecond);
        images[1].Object.SetActive(isSecond);
    }

    private IEnumerator Save()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        Texture picture = Given.pictures[captureStateToggle.IsOn ? 1 : 0];
        BackgroundWork<bool> saving = VexaShareControl.SaveImage(picture, $"ZRV_{TimeControl.CurrentTime:yyyyMMdd_HH_mm_ss}");
        yield return LoadingIndicator.While(saving);
        if (!saving.Result)
        {
            yield return StepAside(Flow.Of(ViewControl.OpenPictureNotSavedPopup));
            yield break;
        }
        // Whoever shows the picture elsewhere has them at hand.
        Clipboard.Text = ShareHashtagControl.FindCurrentHashtag();
        Toast.Show(Saved);
    }
}
