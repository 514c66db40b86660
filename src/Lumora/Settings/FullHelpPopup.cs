/*
 * Pages through a list of guide pages, with the OK button held back until the last one. OnBuild
 * and the layout's OnTurn both go through Turn, which keeps page, dots and buttons in step with
 * pageIndex.
 */
namespace Lumora;

/// <summary>A few pages about a screen, which close behind the last one.</summary>
public sealed class FullHelpPopup : Popup<FullHelpPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public List<GuidePage> pages = [];

        public Params() => contentsHeight = 880;
    }

    public GuidePageView page = null!;
    public PageDots dots = null!;
    public SceneObject prevBtn = null!, nextBtn = null!;

    private int pageIndex;

    private bool IsLast => pageIndex >= Given.pages.Count - 1;

    protected override void OnBuild()
    {
        base.OnBuild();
        // Minus the index itself gives page 0, so a second build starts over. The list must not be
        // empty; HelpAssist checks that before opening.
        Turn(-pageIndex);
    }

    /// <summary>
    /// There is no range check here: hiding the previous and next buttons at the ends keeps the
    /// index valid.
    /// </summary>
    private void Turn(int by)
    {
        pageIndex += by;
        page.Show(Given.pages[pageIndex]);
        dots.Show(pageIndex, Given.pages.Count);
        prevBtn.SetActive(pageIndex > 0);
        nextBtn.SetActive(!IsLast);
        BtnOkVisible = IsLast;
    }

    /// <summary>Called by the layout.</summary>
    private void OnTurn(int by)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        Turn(by);
    }
}
