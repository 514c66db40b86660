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
    public SceneObject todayCheckBox = null!;

    protected override void OnBuild()
    {
        base.OnBuild();
        pages.Show(UpdateNoticeControl.DisplayList, UpdateNoticeControl.RefreshTime);
        todayCheckBox.SetActive(Given.todayCheckBoxActive);
    }

    /// <summary>Called by the layout: the player has seen enough for today.</summary>
    private void OnToday()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        UpdateNoticeControl.TodayCheckSave();
        Close();
    }
}
