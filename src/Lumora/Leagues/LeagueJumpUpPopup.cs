namespace Lumora;

/// <summary>Offers a higher class for a ticket.</summary>
public sealed class LeagueJumpUpPopup : Popup<LeagueJumpUpPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public long ticketCount;

        /// <summary>The class in the week that has ended, and the one that a ticket leads to.</summary>
        public LeagueWeeklyClass lastClass, jumpUpClass;
    }

    public LeagueClassView lastClass = null!, jumpUpClass = null!;

    protected override void OnBuild()
    {
        base.OnBuild();
        BtnOK!.Price = $"{Given.ticketCount}";
        lastClass.Index = (int)Given.lastClass;
        jumpUpClass.Index = (int)Given.jumpUpClass;
    }
}
