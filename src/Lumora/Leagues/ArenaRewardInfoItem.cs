namespace Lumora;

/// <summary>A row that tells what some places of the arena bring.</summary>
public sealed class ArenaRewardInfoItem : Component, ICell<ArenaRewardControl.Data>
{
    /// <summary>For the first three places.</summary>
    public SceneObject[] laurels = [];
    public Text places = null!;
    public GoodsView reward = null!;

    public void Show(ArenaRewardControl.Data item)
    {
        bool hasLaurel = item.GradeMin < laurels.Length && item.GradeMin + 1 == item.GradeMax;
        for (int i = 0; i < laurels.Length; i++)
            laurels[i].SetActive(hasLaurel && i == item.GradeMin);
        places.Value = hasLaurel ? "" : item.RankingLocale;
        reward.Show(item.Reward);
    }
}
