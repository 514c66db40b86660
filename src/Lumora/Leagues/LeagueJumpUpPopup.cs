using System.Globalization;

namespace Lumora;

/// <summary>Offers a higher class for a ticket.</summary>
public sealed class LeagueJumpUpPopup : Popup<LeagueJumpUpPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public long ticketCount;

        /// <summary>The class in the week that has ended, the one that it has led to, and the one that a ticket leads to.</summary>
        public LeagueWeeklyClass lastClass, updateClass, jumpUpClass;
    }

    private const int Offer = 90012301;

    public Text offer = null!;
    public LeagueClassView lastClass = null!, jumpUpClass = null!;

    protected override void OnBuild()
    {
        base.OnBuild();
        BtnOK!.Price = $"{Given.ticketCount}";
        lastClass.Index = (int)Given.lastClass;
        jumpUpClass.Index = (int)Given.jumpUpClass;
        offer.Value = string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(Offer), LeagueWeeklyRewardControl.GetClassName(Given.updateClass));
    }
}
