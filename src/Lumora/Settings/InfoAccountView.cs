using System.Collections;

namespace Lumora;

/// <summary>Who the player is to the server, and all that changes it. Whoever is somebody else afterwards begins at the title.</summary>
public sealed class InfoAccountView : SettingView
{
    /// <summary>What only guests or members see.</summary>
    public SceneObject[] forGuest = [], forMember = [];

    /// <summary>The address of a member.</summary>
    public Text account = null!;

    public override void Refresh()
    {
        foreach (SceneObject it in forGuest)
            it.SetActive(LoginControl.IsGuest);
        foreach (SceneObject it in forMember)
            it.SetActive(LoginControl.IsMembership);
        account.Value = LoginControl.AccountCode;
    }

    public void OnSignup() => Begin(Change(() => SignUpAssist.Open()));

    public void OnChangeEmail() => Begin(Change(() => ChangeEmailAssist.Open()));

    public void OnChangePassword() => Begin(Change(() => ChangePasswordAssist.Open()));

    public void OnLogin() => Begin(LogIn());

    public void OnAnotherLogin() => Begin(Leave(() => LoginAssist.OpenAnotherLogin()));

    public void OnLogout() => Begin(LogOut());

    public void OnLeaveAccount() => Begin(Leave(() => LeaveAssist.Open()));

    private void Begin(IEnumerator steps)
    {
        PlaySelect();
        Popup.StepAside(steps);
    }

    /// <summary>The player stays, and is known in another way.</summary>
    private IEnumerator Change(Func<Flow<bool>> open)
    {
        yield return open();
        Popup.Refresh();
    }

    private static IEnumerator Leave(Func<Flow<bool>> open)
    {
        Flow<bool> flow = open();
        yield return flow;
        if (flow.Answer)
            SystemControl.Reset();
    }

    private IEnumerator LogIn()
    {
        PopupAnswer sure = ViewControl.Ask("Custom/Popup_SelectAccount");
        yield return sure;
        if (sure.IsOk)
            yield return StartTask(Leave(() => LoginAssist.OpenLogin()));
    }

    private IEnumerator LogOut()
    {
        if (LoginControl.IsGuest)
        {
            // Nobody could bring them back.
            PopupAnswer warned = ViewControl.Ask("Custom/Popup_Logout_Guest");
            yield return warned;
            if (warned.IsOk)
                yield return StartTask(Change(() => SignUpAssist.Open()));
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
