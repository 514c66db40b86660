namespace Lumora;

/// <summary>What is new in the game, a page each.</summary>
public sealed class UpdateNoticePopup : Popup<UpdateNoticePopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public List<UpdateNoticeControl.Data> notices = [];
    }

    public Carousel pages = null!;

    protected override void OnBuild()
    {
        base.OnBuild();
        pages.Show(Given.notices, UpdateNoticeControl.RefreshTime);
    }
}
