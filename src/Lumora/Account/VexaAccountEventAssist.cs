/*
 * Shows guests an invitation when one is due and, on OK, hands over to VexaLinkAssist. The
 * callback of Open runs at once when nothing is due, else after the invitation and any linking
 * have ended.
 */
using System.Collections;

namespace Lumora;

/// <summary>Invites guests to an account at the account service: not on their first day, and once a week.</summary>
public static class VexaAccountEventAssist
{
    private const string InvitedPref = "vexaInvited";
    private const int Days = 7;
    private const short Picture = 1007;

    private static int Today => DateOnly.FromDateTime(TimeControl.CurrentTime).DayNumber;

    /// <summary>
    /// Calendar days count: invited on day 100, a guest is asked again on day 107, not 106. Abs
    /// also lets day 93 pass, after a clock was set back.
    /// </summary>
    private static bool IsTime => VexaAccountControl._isVexaAccountJoinEventPopup && LoginControl.IsGuest
        && DateOnly.FromDateTime(LoginControl.createdAt).DayNumber < Today && Math.Abs(Today - UserControl.Prefs.GetInt(InvitedPref, 0)) >= Days;

    public static void Open(Action callback)
    {
        if (IsTime)
            Flow.Run<bool>(_ => Invite(), _ => callback());
        else
            callback();
    }

    private static IEnumerator Invite()
    {
        // Stored before the popup opens, so a refusal counts as well.
        UserControl.Prefs.SetInt(InvitedPref, Today);
        PopupAnswer answer = ViewControl.AskWithPicture("Custom/Popup_VexaAccountEvent", Picture);
        yield return answer;
        if (answer.IsOk)
            yield return VexaLinkAssist.Open();
    }
}
