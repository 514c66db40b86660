namespace Lumora;

/// <summary>What there is to know about a product: its picture, its name and what is in it.</summary>
public sealed class StoreDetailPopup : Popup<StoreDetailPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public WWWFile.DownloadPath? imagePath;

        public string name = "";

        /// <summary>What comes out of it, line by line; empty for what its text tells.</summary>
        public string[] contents = [];
    }

    public Image picture = null!;
    public Text productName = null!, contents = null!;
    public SceneObject contentsBox = null!;

    protected override void OnBuild()
    {
        base.OnBuild();
        DeliveredPicture.On(picture).Show(Given.imagePath);
        productName.Value = Given.name;
        contents.Value = string.Join('\n', Given.contents);
        contentsBox.SetActive(Given.contents.Length > 0);
    }
}
