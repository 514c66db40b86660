/*
 * Leads through the pages of one help entry with the OK button alone. OnBuild shows page 0, and
 * each OK click reaches OnClickOverride, which either advances and calls ShowPage or lets the
 * popup close.
 */
namespace Lumora;

/// <summary>Help in pages; behind the last one it closes.</summary>
public sealed class HelpPopup : Popup<HelpPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public PopupHelpControl.Data? help;

        public Params() => contentsHeight = 880;
    }

    private const int Next = 31016012, Done = 31014001;

    public Text pageLabel = null!;

    /// <summary>The only one of a page, or two side by side.</summary>
    public GuidePicture picture = null!;
    public GuidePicture[] images = [];
    public NumberedText description = null!;

    private int page;

    protected override void OnBuild()
    {
        base.OnBuild();
        // A popup that is built again must not go on from the page it was left at.
        page = 0;
        if (Given.help is not null)
            ShowPage();
    }

    protected override bool OnClickOverride(object? pressed)
    {
        // The order matters: page advances only on OK. With 2 pages, the first OK makes it 1 and
        // shows that page; the second makes it 2, and true lets the popup close.
        if (!Answer.isOk || ++page >= Given.help?.MaxCount)
            return true;
        ShowPage();
        return false;
    }

    private void ShowPage()
    {
        PopupHelpControl.Data help = Given.help!;
        TitleString = help.Title;
        List<WWWFile.DownloadPath> pictures = help.GetImages(page);
        picture.Object.SetActive(pictures.Count == 1);
        foreach (GuidePicture it in images)
            it.Object.SetActive(pictures.Count == images.Length);
        // Zip stops at the shorter side, so a page without pictures loads none.
        foreach ((GuidePicture shown, WWWFile.DownloadPath path) in (pictures.Count == 1 ? [picture] : images).Zip(pictures))
            shown.Show(path.Url);
        description.Value = help.GetDescription(page);
        BtnOkString = LocaleControl.GetString(page + 1 < help.MaxCount ? Next : Done);
        pageLabel.Value = $"{page + 1} / {help.MaxCount}";
    }
}
