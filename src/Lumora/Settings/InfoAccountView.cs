/*
 * Shows the account parts that suit the player's kind of login and runs the steps that change it.
 * Button handlers hand a coroutine to Begin, which runs it while the settings step aside. Steps
 * after which the player stays end in Change, which refreshes the popup; those that swap or drop
 * the account end in SystemControl.Reset, through Leave or at the end of LogOut. Assist dialogs
 * report back through a Flow, whose Answer may be read only after it was waited for.
 */
using System.Collections;

namespace Lumora;

/// <summary>Who the player is to the server, and all that changes it. Whoever is somebody else afterwards begins at the title.</summary>
public sealed class InfoAccountView : SettingView
{
    private const float ComeBackSeconds = 0.3f;

    /// <summary>What only guests see, only members, and only those who sign in with the account service.</summary>
    public SceneObject[] forGuest = [], forMember = [], forService = [];

    /// <summary>Calls guests to become members.</summary>
    public AnimationPlayer invitation = null!;

    /// <summary>Offers the gift for the link, until it is taken.</summary>
    public SceneObject gift = null!;

    /// <summary>The address.</summary>
    public Text[] account = [];

    /// <summary>
    /// The calls are independent, so a part listed in more than one array follows the last call
    /// that touches it.
    /// </summary>
    public override void Refresh()
    {
        Show(forGuest, LoginControl.IsGuest);
        Show(forMember, LoginControl.IsMembership);
        Show(forService, LoginControl.IsVexaAccount);
        invitation.Object.SetActive(LoginControl.IsGuest);
        gift.SetActive(VexaAccountControl.GetEnableReward);
        // Players of the account service see "id (email)" once Info is there; until then, and for
        // everyone else, it is the account code.
        foreach (Text text in account)
            text.Value = LoginControl.IsVexaAccount && VexaAccountControl.Info is { } info ? $"{info.user_id} ({info.email})" : LoginControl.AccountCode;

        static void Show(SceneObject[] parts, bool isShown)
        {
            foreach (SceneObject part in parts)
                part.SetActive(isShown);
        }
    }

    public void OnSignup() => Begin(SignUp());

    public void OnChangeEmail() => Begin(Change(ChangeEmailAssist.Open()));

    public void OnChangePassword() => Begin(Change(ChangePasswordAssist.Open()));

    public void OnVexaAccountJoin() => Begin(Change(VexaLinkAssist.Open()));

    public void OnChangeVexaAccountInfo() => Begin(Change(VexaAccountInfoUpdatePopup.Open()));

    /// <summary>
    /// Flow.Of turns the request's callback into something Change can wait for; the refresh
    /// afterwards lets the gift follow GetEnableReward.
    /// </summary>
    public void OnTakeGift() => Begin(Change(Flow.Of<bool>(VexaAccountControl.RequestVexaAccountReward)));

    public void OnVexaAccountSignout() => Begin(Unlink());

    /// <summary>
    /// This does not go through Begin: the settings stay open, and StepAsideFor is only handed over
    /// for a network error.
    /// </summary>
    public void OnVexaAccountMyGame()
    {
        PlaySelect();
        UriExecuteControl.OpenUrlSafe(ProjectInfo.ETCInfo.GetGamesUrl(), external: false, PageDelay, networkError: Popup.StepAsideFor);
    }

    public void OnLogin() => Begin(LogIn());

    public void OnAnotherLogin() => Begin(Leave(LoginAssist.OpenAnotherLogin()));

    public void OnLogout() => Begin(LogOut());

    public void OnLeaveAccount() => Begin(Leave(LeaveAssist.Open()));

    private void Begin(IEnumerator steps)
    {
        PlaySelect();
        Popup.StepAside(steps);
    }

    private IEnumerator SignUp()
    {
        // The flow is kept in a variable because Change gives no result, and its Answer decides
        // below whether the invitation is played out.
        Flow<bool> signUp = SignUpAssist.Open();
        yield return StartTask(Change(signUp));
        // It goes where the player can see it: the settings are about to come back.
        if (signUp.Answer)
            StartTask(CloseInvitation());
    }

    private IEnumerator CloseInvitation()
    {
        // The refresh in Change comes first and hides the invitation once the player is no guest,
        // so it has to be shown again for its last animation.
        invitation.Object.SetActive(true);
        yield return Until.Seconds(ComeBackSeconds);
        invitation.Play();
        yield return Until.True(() => !invitation.IsPlaying);
        invitation.Object.SetActive(false);
    }

    /// <summary>The player stays, and may be known in another way.</summary>
    private IEnumerator Change(Flow<bool> flow)
    {
        yield return flow;
        Popup.Refresh();
    }

    /// <summary>
    /// Without a positive answer nothing is reset, and the player returns to the settings with the
    /// same account.
    /// </summary>
    private static IEnumerator Leave(Flow<bool> flow)
    {
        yield return flow;
        if (flow.Answer)
            SystemControl.Reset();
    }

    private IEnumerator LogIn()
    {
        PopupAnswer sure = ViewControl.Ask("Custom/Popup_SelectAccount");
        yield return sure;
        if (sure.IsOk)
            yield return StartTask(Leave(LoginAssist.OpenLogin()));
    }

    private IEnumerator Unlink()
    {
        // Both questions need an OK. The first refusal ends the whole coroutine, before anything
        // is disconnected.
        foreach (string question in (string[])["Custom/Popup_VexaSign_Out", "Custom/Popup_2Text_2Btn"])
        {
            PopupAnswer sure = ViewControl.Ask(question);
            yield return sure;
            if (!sure.IsOk)
                yield break;
        }
        yield return StartTask(Change(Flow.Of<bool>(LoginControl.DisconnectVexaAccount)));
    }

    /// <summary>
    /// For guests OK means signing up instead, and it ends here even if that is given up. Closing
    /// with X, or an answer that was no user action, also stops. Only the remaining choice logs a
    /// guest out, whereas a member logs out with OK.
    /// </summary>
    private IEnumerator LogOut()
    {
        if (LoginControl.IsGuest)
        {
            // Nobody could bring them back.
            PopupAnswer warned = ViewControl.Ask("Custom/Popup_Logout_Guest");
            yield return warned;
            if (warned.IsOk)
                yield return StartTask(SignUp());
            if (warned.IsOk || warned.IsX || !warned.Result.isUserAction)
                yield break;
        }
        else
        {
            PopupAnswer sure = ViewControl.Ask("Custom/Popup_LogoutImg_2Btn");
            yield return sure;
            if (!sure.IsOk)
                yield break;
        }
        LoginControl.ClearAccount(deleteVexaAccountData: true);
        SystemControl.Reset();
    }
}
