namespace Lumora;

/// <summary>What is new in the game, a page each.</summary>
public sealed class UpdateNoticePopup : Popup<UpdateNoticePopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        /// <summary>It came by itself, so the player may be rid of it for today.</summary>
        public bool todayCheckBoxActive;
    }

    public Carousel pages = null!;
    public Toggle todayCheckBox = null!;

    protected override void OnBuild()
    {
        base.OnBuild();
        pages.Show(UpdateNoticeControl.DisplayList, UpdateNoticeControl.RefreshTime);
        todayCheckBox.Object.SetActive(Given.todayCheckBoxActive);
        todayCheckBox.SetQuietly(false);
    }

    protected override void OnAnswer()
    {
        if (todayCheckBox.IsOn)
            UpdateNoticeControl.TodayCheckSave();
    }
}
