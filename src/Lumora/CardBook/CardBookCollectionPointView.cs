/*
 * Shows one ladder of collection achievements. The caller gives the points reached and their
 * total, while the current rung, its reward and whether it is reached or all is clear come from
 * CollectionAchievementDataControl.
 */
namespace Lumora;

/// <summary>A ladder of the card book: how far the player has come, and the reward of its next rung.</summary>
public sealed class CardBookCollectionPointView : Component
{
    public ProgressBar bar = null!;
    public RollingNumber points = null!;
    public Text total = null!, pointText = null!;
    public GoodsView goal = null!;
    public SceneObject completedObj = null!, receiveEffect = null!;
    public Button btnReceive = null!;

    public void Show(CollectionAchievementDataControl.TYPE ladder, int reached, int all)
    {
        // Max keeps a total of 0 from being a divisor; 30 of 120 gives 0.25.
        bar.Value = (float)reached / Math.Max(all, 1);
        points.Value = reached;
        total.Value = $"/ {all.ToCommaSeparatedStringI()}";
        CollectionAchievementDataControl.Data? rung = CollectionAchievementDataControl.CurrentLevel(ladder);
        goal.Show(rung?.Reward);
        // Without a current rung the goal has been given null, and the text, the button and the
        // effects below stay as they were.
        if (rung is null)
            return;
        pointText.Value = rung.MissionLocale.Replace("{0}", rung.PointValue.ToCommaSeparatedStringI(), StringComparison.Ordinal);
        bool isAllClear = CollectionAchievementDataControl.IsAllClear(ladder);
        completedObj.SetActive(isAllClear);
        btnReceive.Object.SetActive(!isAllClear);
        btnReceive.Interactable = CollectionAchievementDataControl.IsReached(ladder);
        receiveEffect.SetActive(btnReceive.Interactable);
    }
}
