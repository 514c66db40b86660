namespace Lumora;

/// <summary>The question whether to leave, over a picture that leads to a page.</summary>
public sealed class ExitPopup : Popup<ExitPopup.Params>
{
    public new class Params : Popup.Params
    {
        public WWWFile.DownloadPath? imagePath;
    }

    public void OnClickImage() => ExitAssist.OpenBanner(this);

    protected override void OnBuild()
    {
        base.OnBuild();
        ImageVisible = true;
        DeliveredPicture.On(image!).Show(Given.imagePath);
    }
}
