namespace Lumora;

/// <summary>What there is to know about a product: its picture, its name and what it is good for.</summary>
public sealed class StoreDetailPopup : Popup<StoreDetailPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public WWWFile.DownloadPath? imagePath;

        public string name = "";
    }

    public Image picture = null!;
    public Text productName = null!;

    protected override void OnBuild()
    {
        base.OnBuild();
        DeliveredPicture.On(picture).Show(Given.imagePath);
        productName.Value = Given.name;
    }
}
