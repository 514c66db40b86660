using System.Collections;

namespace Lumora;

/// <summary>Deletes the player's account for good. A member proves who they are by the password, anybody else by the nickname.</summary>
public static class LeaveAssist
{
    private const int Failed = 110803001;

    /// <param name="callback">Told whether the account is gone.</param>
    public static Flow<bool> Open(Action<bool>? callback = null) => Flow.Run<bool>(LoginControl.IsMembership ? LeaveAsMember : LeaveAsGuest, callback);

    private static IEnumerator LeaveAsMember(Flow<bool> flow)
    {
        PopupAnswer sure = ViewControl.Ask("Custom/Popup_Leave");
        yield return sure;
        if (!sure.IsOk)
            yield break;
        InputPopup.Params p = AccountForm.Of(Check, Leave, LoginControl.PasswordMaxLength, LoginControl.PasswordMaxLength);
        p.message = LoginControl.AccountCode;
        PopupAnswer form = ViewControl.Ask("Custom/Popup_Leave_Regular", p);
        yield return form;
        flow.End(form.IsOk);

        static AccountForm.Fault? Check(InputPopup form)
            => form.IsEmpty(0, 1) ? AccountForm.Missing
            : form.GetInputString(0) != form.GetInputString(1) ? new(AccountForm.NotAlike, 0, 1)
            : form.IsPassword(0) ? null
            : new(AccountForm.BadLength, 0, 1);

        static IEnumerator Leave(InputPopup form) => Send(form, form.InputString, 112101001);
    }

    private static IEnumerator LeaveAsGuest(Flow<bool> flow)
    {
        InputPopup.Params p = NicknameInput.AskOwn(static form =>
        {
            form.StepAside(Leave(form));
            return false;
        });
        // The layout has its own.
        (p.icon, p.title, p.message, p.btnOkText) = (null, null, null, null);
        PopupAnswer form = ViewControl.Ask("Custom/Popup_Leave_Guest", p);
        yield return form;
        flow.End(form.IsOk);

        static IEnumerator Leave(InputPopup form)
            => form.InputString == UserControl.Nickname ? Send(form, LoginControl.LoginAccessToken, 112301001)
            : Refuse(form, ResponseCode.AUTH_PROVIDER_FAIL, 112301001);
    }

    private static IEnumerator Send(InputPopup form, string password, int refusal)
    {
        Flow<int> leave = Flow.Of<int>(done => UserControl.Leave(password, done));
        yield return LoadingIndicator.While(leave);
        if (leave.Answer != GameControl.Succeeded)
        {
            yield return CoroutineTaskManager.AddTask(Refuse(form, leave.Answer, refusal));
            yield break;
        }
        yield return AccountForm.Tell(112001001, 112002001, 112003001, 112004001);
        form.OnOk();
    }

    /// <param name="form">Emptied.</param>
    /// <param name="code">Why the account stays.</param>
    /// <param name="texts">Of the notice that it is not who it should be: title, message and button follow by 1000.</param>
    private static IEnumerator Refuse(InputPopup form, int code, int texts)
    {
        for (int i = 0; i < form.InputCount; i++)
            form.SetInputString(i, "");
        yield return AccountForm.Tell(texts, texts + 1000, code == ResponseCode.AUTH_PROVIDER_FAIL ? texts + 2000 : Failed, texts + 3000);
    }
}
