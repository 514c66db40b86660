namespace Ext.Kiln3D.UI;

/// <summary>A picture with a label beside it.</summary>
public sealed class SymbolLabelItem : ManagedComponent
{
    [field: LayoutField(Optional = true)]
    public Image? Image { get; set; }

    /// <summary>Shows pictures that are loaded first.</summary>
    [field: LayoutField(Optional = true)]
    public RawImage? RawImage { get; set; }

    [field: LayoutField(Optional = true)]
    public Text? Label { get; set; }

    public void SetLabel(string text)
    {
        if (Label is not null)
            Label.Value = text;
    }

    public void SetData(Sprite? sprite, string text)
    {
        if (Image is not null)
            Image.Sprite = sprite;
        SetLabel(text);
    }

    /// <summary>Loads the picture and shows it when it is there.</summary>
    public void SetData(WWWFile.DownloadPath? path, string text, bool autoSize)
    {
        SetLabel(text);
        if (path is not null && RawImage is not null)
            URLsControl.SetCdnTexture(RawImage, path, null, null, autoSize, autoEnabled: true, null);
    }

    protected override void OnDestroy()
    {
        if (RawImage is not null)
            RawImage.Texture = null;
        RawImage = null;
    }
}
