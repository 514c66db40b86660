/*
 * Builds one row from a layout for each group it is given, after clearing the rows already there.
 */
namespace Lumora;

/// <summary>Shows the groups whose cards have reached another grade.</summary>
public sealed class GradeUpPopup : Popup<GradeUpPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public List<CardBookControl.GroupItem> groups = [];
    }

    public ScrollView itemBase = null!;

    protected override void OnBuild()
    {
        base.OnBuild();
        // Takes the first child until none is left, which ends only because DestroyNow removes it
        // at once.
        while (itemBase.Content!.ChildCount > 0)
            itemBase.Content.Children[0].Object.DestroyNow();
        foreach (CardBookControl.GroupItem group in Given.groups)
            Layouts.Create("CardBook/GradeUp", itemBase.Content)!.Get<GradeUpView>()!.Set(group);
    }
}
