namespace Lumora;

/// <summary>What the weekly league brings: all classes on one tab, and the places of three classes on each other one.</summary>
public sealed class LeagueRewardInfoPopup : Popup
{
    private const int ClassesOfTier = 3;

    public ToggleGroup tabs = null!;

    /// <summary>One for all classes, and one for each tier.</summary>
    public SceneObject[] tabButtons = [];

    /// <summary>What belongs to the classes, and to the places of a tier.</summary>
    public SceneObject total = null!, detail = null!;
    public RecyclingList totalList = null!, detailList = null!;

    /// <summary>Head the places of each class.</summary>
    public LeagueClassView[] classes = [];
    public Text[] classNames = [];

    public void OnTab()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        ShowTab();
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        for (int i = 0; i < tabButtons.Length; i++)
            tabButtons[i].SetActive(i <= LeagueWeeklyRewardControl.GetTotalTierCount());
        tabs.ChosenIndex = 0;
        ShowTab();
    }

    private void ShowTab()
    {
        int tier = tabs.ChosenIndex - 1;
        total.SetActive(tier < 0);
        detail.SetActive(tier >= 0);
        if (tier < 0)
            totalList.Show([.. LeagueWeeklyRewardControl.GetAllClassIndex(isReverse: true).Select(static it => (LeagueWeeklyClass)it)], toStart: true);
        else
            ShowTier([.. Enumerable.Range(tier * ClassesOfTier, ClassesOfTier).Select(static it => (LeagueWeeklyClass)it)]);
    }

    /// <summary>Place by place, the classes side by side.</summary>
    private void ShowTier(LeagueWeeklyClass[] tier)
    {
        for (int i = 0; i < tier.Length; i++)
        {
            classes[i].Index = (int)tier[i];
            classNames[i].Value = LeagueWeeklyRewardControl.GetClassName(tier[i]);
        }
        int places = tier.Max(static it => LeagueWeeklyRewardControl.GetLeagueData(it).Count);
        detailList.Show<WeeklyRewardItems.Params>(
            [.. from place in Enumerable.Range(0, places) from league in tier select new WeeklyRewardItems.Params(league, place)], toStart: true);
    }
}
