/*
 * Shows the class that a ticket leads to and how many tickets the player holds; it only asks, and
 * LeagueRewardAssist spends the ticket after an OK.
 */
using System.Globalization;

namespace Lumora;

/// <summary>Asks once more before a ticket is used.</summary>
public sealed class LeagueJumpUpUsePopup : Popup<LeagueJumpUpUsePopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public long ticketCount;
        public LeagueWeeklyClass jumpUpClass;
    }

    private const int Held = 90013302;

    public LeagueClassView jumpUpClass = null!;
    public Text ticketText = null!;

    protected override void OnBuild()
    {
        base.OnBuild();
        jumpUpClass.Index = (int)Given.jumpUpClass;
        // Groups thousands, and still prints 0, which the caller lets through when no ticket is
        // left.
        ticketText.Value = string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(Held), $"{Given.ticketCount:#,0}");
    }
}
