namespace Lumora;

/// <summary>What the pages about players have in common: card, statistics, and ways that lead to other scenes.</summary>
public abstract class PlayerPagePopup : Popup<PlayerPagePopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        /// <summary>Asked whenever the page shows itself anew.</summary>
        public Func<PlayerPage> page = static () => PlayerPage.Mine;

        /// <summary>The records that another player's page shows first.</summary>
        public LeagueUserInfoAssist.TYPE type;
    }

    public InfoBasicView infoBasic = null!;
    public InfoStatisticsView infoStatistics = null!;

    /// <summary>The page has led to another scene.</summary>
    public bool IsChangeScene { get; private set; }

    protected PlayerPage Page { get; private set; } = null!;

    /// <summary>Leads to the player's card book.</summary>
    public virtual void OnCardBook()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        MoveOn();
        SceneControl.SceneInstance?.LeaveFor(SceneControl.SCENE_TYPE.CardBook);
    }

    /// <summary>Closes the page, and tells its opener to go too.</summary>
    protected void MoveOn()
    {
        IsChangeScene = true;
        Close();
    }

    protected override void OnBuild()
    {
        IsChangeScene = false;
        base.OnBuild();
    }

    protected override void OnRefresh()
    {
        base.OnRefresh();
        Page = Given.page();
        infoBasic.Refresh(Page);
        infoStatistics.Refresh(Page);
    }
}
