namespace Lumora;

/// <summary>A class of the weekly league: what its players had last week, and what each play brings on top.</summary>
public sealed class WeeklyClassItem : Component, ICell<LeagueWeeklyClass>
{
    /// <summary>The player is in this class.</summary>
    public SceneObject selectedObj = null!;
    public LeagueClassView badge = null!;
    public Text leagueName = null!, averageText = null!, bonusText = null!;
    public SceneObject bonusIcon = null!;

    public void Show(LeagueWeeklyClass item)
    {
        selectedObj.SetActive(item == LeagueControl.LeagueClass);
        badge.Index = (int)item;
        leagueName.Value = LeagueWeeklyRewardControl.GetClassName(item);
        averageText.SetNumber(LeagueControl.GetLastLeagueAverage(item), "#,0");
        bonusText.Value = LeagueWeeklyRewardControl.FindClass(item)?.BonusReward ?? "";
        // The lowest class has none, and says so by a dash.
        bonusIcon.SetActive(bonusText.Value.Length > 1);
    }
}
