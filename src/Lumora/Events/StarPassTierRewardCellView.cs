/*
 * Draws one column of a tier list and lets it slide and fade in. Show finds the ITierList among
 * its parents, so the same cell serves the reward view and the purchase popup, and Update then
 * asks that list when the column may start.
 */
namespace Lumora;

/// <summary>A tier among the others: its number on the line that leads there, and its rewards.</summary>
public sealed class StarPassTierRewardCellView : Component, ICell<PassTier>
{
    private const float ComeSeconds = 0.2f, ComeFrom = 24, AheadAlpha = 0.7f;

    public CanvasGroup body = null!;
    public Text tierNumber = null!;
    public SceneObject reached = null!, ahead = null!;

    /// <summary>The line is lit up to the player's tier.</summary>
    public SceneObject litBefore = null!, litAfter = null!;
    public StarPassTierRewardItemView premiumItem = null!, freeItem = null!;

    private PassTier? tier;
    private ITierList list = null!;

    public void Show(PassTier item)
    {
        (tier, list) = (item, Object.GetInParents<ITierList>()!);
        bool isLit = item.Number <= list.LitTo;
        tierNumber.Value = $"{item.Number}";
        tierNumber.SetAlpha(isLit ? 1 : AheadAlpha);
        reached.SetActive(isLit);
        ahead.SetActive(!isLit);
        litBefore.SetActive(isLit);
        // At the last lit tier the line stops in the middle: with LitTo 12, cell 12 is lit before
        // its number but not after it.
        litAfter.SetActive(item.Number < list.LitTo);
        premiumItem.Show(list, item, isPremium: true);
        freeItem.Show(list, item, isPremium: false);
        // Places the column at once, so a reused cell doesn't show its former position for a
        // frame.
        Update();
    }

    protected override void Update()
    {
        if (tier is null)
            return;
        // Before its start a column counts as 0, so it waits unseen.
        float come = Ease.Out.At(Math.Max(Elapsed.RealTime(list.StartOf(tier), ComeSeconds), 0));
        body.Alpha = come;
        body.Node.LocalPosition = new Vector3(ComeFrom * (1 - come), 0, 0);
    }
}
