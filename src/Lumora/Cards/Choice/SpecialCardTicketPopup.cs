namespace Lumora;

/// <summary>Asks before tickets are used for a group.</summary>
public sealed class SpecialCardTicketPopup : Popup<SpecialCardTicketPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public InventoryControl.GroupItem? group;

        /// <summary>Tickets that the player has, and those that go.</summary>
        public int held, used;
    }

    public GroupView group = null!;
    public Text costNow = null!, costThen = null!;

    protected override void OnBuild()
    {
        base.OnBuild();
        group.Show(Given.group);
        group.profile.UpdateTier(1);
        // It was chosen before.
        group.body.Enabled = false;
        costNow.SetNumber(Given.held);
        costThen.SetNumber(Math.Max(Given.held - Given.used, 0));
        BtnOkEnable = Given.held >= Given.used;
    }
}
