/*
 * Fills one row of the popup, leaving the ring, badge and letter to the status view, which
 * animates them.
 */
namespace Lumora;

/// <summary>A group that has reached another grade.</summary>
public sealed class GradeUpView : Component
{
    public CardBookStatusView status = null!;
    public Text groupName = null!;

    public void Set(CardBookControl.GroupItem group)
    {
        status.Show(group.GroupEmblemImagePath, group.Grade, group.Gauge, group.Level, group.IsMaxLevel);
        groupName.Value = group.GroupName;
    }
}
