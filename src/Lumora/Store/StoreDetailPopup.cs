namespace Lumora;

/// <summary>What there is to know about a product: its picture, its name and what it is good for.</summary>
public sealed class StoreDetailPopup : Popup<StoreDetailPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public WWWFile.DownloadPath? imagePath;

        public string name = "";

        /// <summary>A voice that can be heard; null for none.</summary>
        public string? voice;

        /// <summary>When it is sold no longer, by the server's clock; null for what needs no telling.</summary>
        public DateTime? end;
    }

    public Image picture = null!;
    public Text productName = null!;
    public SceneObject previewBtn = null!, timeObj = null!;
    public Countdown remainTime = null!;

    private CancellableSignal? silence;

    protected override void OnBuild()
    {
        base.OnBuild();
        DeliveredPicture.On(picture).Show(Given.imagePath);
        productName.Value = Given.name;
        previewBtn.SetActive(Given.voice is not null);
        timeObj.SetActive(Given.end is not null);
        if (Given.end is { } end)
            remainTime.Run(end);
    }

    protected override void OnClose() => CancellableSignal.Cancel(silence);

    /// <summary>Called by the layout.</summary>
    private void OnPreviewListen()
    {
        silence = new();
        VoiceControl.PlayLine(Given.voice!, silence);
        StoreMusic.StepBack();
    }
}
