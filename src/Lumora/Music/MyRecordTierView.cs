namespace Lumora;

/// <summary>For how many songs there is what; the one for the songs of this month shines.</summary>
public sealed class MyRecordTierView : Component, ICell<MyRecordControl.Data>
{
    private const float PassedAlpha = 0.5f;

    public Text title = null!;
    public GoodsView[] items = [];
    public SceneObject selectedObj = null!;

    public void Show(MyRecordControl.Data item)
    {
        int count = RecordControl.AchievementMusicCount;
        title.Value = item.QualifyingText;
        selectedObj.SetActive(item.Holds(count));
        Object.Get<CanvasGroup>()!.Alpha = count > item.ClearMusicMin && !item.Holds(count) ? PassedAlpha : 1;
        for (int i = 0; i < items.Length; i++)
            items[i].Show(item.Rewards.ElementAtOrDefault(i));
    }
}
