/*
 * Shows a form for a new address and the present account's password, and ends the flow with
 * whether it was confirmed. Confirming does not close the form: AccountForm runs Change instead,
 * which sends the request and calls OnOk only on success. Steps waits on the form all the while,
 * so it outlasts any number of refused tries.
 */
using System.Collections;

namespace Lumora;

/// <summary>Lets a member log in by another address from now on.</summary>
public static class ChangeEmailAssist
{
    private const int Kind = 111001001, Title = 111002001, Confirm = 111204001;

    /// <param name="callback">Told whether the address is another one now.</param>
    public static Flow<bool> Open(Action<bool>? callback = null) => Flow.Run<bool>(Steps, callback);

    private static IEnumerator Steps(Flow<bool> flow)
    {
        InputPopup.Params p = AccountForm.Of(AccountForm.CheckLogin, Change, AccountForm.Address, LoginControl.PasswordMaxLength);
        p.message = LoginControl.AccountCode;
        PopupAnswer form = ViewControl.Ask("Custom/Popup_Info_ChangeEmail", p);
        yield return form;
        flow.End(form.IsOk);
    }

    private static IEnumerator Change(InputPopup form)
    {
        // Kept in a local because the request and the notice of a refusal both name it.
        string address = form.GetInputString(0);
        Flow<int> change = Flow.Of<int>(done => LoginControl.ChangeEmail(address, form.GetInputString(1), done));
        yield return LoadingIndicator.While(change);
        if (change.Answer == GameControl.Succeeded)
        {
            yield return AccountForm.Tell(Kind, Title, 111103001, 111104001);
            form.OnOk();
            yield break;
        }
        // After a refusal the address stays for correcting, while the password has to be typed
        // again.
        form.SetInputString(1, "");
        yield return change.Answer switch
        {
            ResponseCode.ALREADY_USED_AUTH_INFO => AccountForm.TellOf(address, Kind, Title, 111203002, Confirm),
            ResponseCode.AUTH_PROVIDER_FAIL => AccountForm.Tell(Kind, Title, 111203001, Confirm),
            ResponseCode.INVALID_EMAIL_EXPRESSION => AccountForm.Tell(Kind, Title, AccountForm.BadAddress, Confirm),
            _ => AccountForm.Tell(Kind, Title, 110803001, Confirm),
        };
    }
}
