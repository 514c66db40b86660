/*
 * Runs the login form as a flow that ends with whether the form was closed by OK. One coroutine
 * shows the form and waits; the other, handed to the form, tries the login and calls OnOk only on
 * success. After a refusal the player can therefore try again in the same form.
 */
using System.Collections;

namespace Lumora;

/// <summary>Lets a member in by address and password.</summary>
public static class LoginAssist
{
    /// <param name="callback">Told whether somebody is in.</param>
    public static Flow<bool> OpenLogin(Action<bool>? callback = null) => Open(110102001, 110302001, callback);

    /// <summary>The same for a player who is in already and wants another account.</summary>
    public static Flow<bool> OpenAnotherLogin(Action<bool>? callback = null) => Open(111602001, 111602001, callback);

    private static Flow<bool> Open(int title, int failedTitle, Action<bool>? callback) => Flow.Run<bool>(flow => Steps(flow, title, failedTitle), callback);

    private static IEnumerator Steps(Flow<bool> flow, int title, int failedTitle)
    {
        InputPopup.Params p = AccountForm.Of(AccountForm.CheckLogin, form => LogIn((LoginPopup)form, failedTitle),
            AccountForm.Address, LoginControl.PasswordMaxLength);
        p.title = LocaleControl.GetString(title);
        PopupAnswer form = ViewControl.Ask("Custom/Popup_Login", p);
        yield return form;
        flow.End(form.IsOk);
    }

    private static IEnumerator LogIn(LoginPopup form, int failedTitle)
    {
        // Only the result code is kept, as the switch below needs nothing else.
        Flow<int> login = Flow.Of<int>(done =>
            LoginControl.Login(AuthProvider.MEMBERSHIP, form.Email, form.Password, isAutoLogin: false, (code, _) => done(code)));
        yield return LoadingIndicator.While(login);
        switch (login.Answer)
        {
            case GameControl.Succeeded:
                yield return AccountForm.Tell(110201001, 110202001, 110203001, 110204001);
                form.OnOk();
                break;
            // An unknown user and a refused login get the same message; the password is emptied,
            // the address stays.
            case ResponseCode.NOT_EXIST_USER or ResponseCode.AUTH_PROVIDER_FAIL:
                form.Password = "";
                yield return AccountForm.Tell(110301001, failedTitle, 110303001, 110304001);
                break;
            // With any other code this coroutine neither closes the form nor empties it.
            default:
                ApiExceptControl.Except(0, null);
                break;
        }
    }
}
