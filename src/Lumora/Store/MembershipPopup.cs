namespace Lumora;

/// <summary>The memberships that run for the player.</summary>
public sealed class MembershipPopup : Popup
{
    public RecyclingList list = null!;

    protected override void OnBuild()
    {
        base.OnBuild();
        MembershipInfo[] running = [.. UserControl.LiveMemberships];
        // A few stand in the middle, more of them scroll.
        float length = running.Length * (list.Template!.CanvasNode!.Size.X + list.Gap) - list.Gap;
        list.Padding = Math.Max((list.CanvasNode!.Size.X - length) / 2, 0);
        list.Show(running, toStart: true);
    }
}
