using System.Collections;
using System.Text.RegularExpressions;

namespace Lumora;

/// <summary>Lets a member in by address and password.</summary>
public static partial class LoginAssist
{
    private const int BadAddress = 111703002, BadLength = 111703004;

    /// <param name="callback">Told whether somebody is in.</param>
    public static Flow<bool> OpenLogin(Action<bool>? callback = null) => Open(110102001, 110302001, callback);

    /// <summary>The same for a player who is in already and wants another account.</summary>
    public static Flow<bool> OpenAnotherLogin(Action<bool>? callback = null) => Open(111602001, 111602001, callback);

    private static Flow<bool> Open(int title, int failedTitle, Action<bool>? callback) => Flow.Run<bool>(flow => Steps(flow, title, failedTitle), callback);

    private static IEnumerator Steps(Flow<bool> flow, int title, int failedTitle)
    {
        PopupAnswer form = ViewControl.Ask("Custom/Popup_Login", new InputPopup.Params
        {
            title = LocaleControl.GetString(title),
            isAutoDisableIfEmpty = true,
            defaultInputValues = [default, new(LoginControl.PasswordMaxLength, "", null)],
            updateCallback = [Check, Check],
            tryConfirmCallback = popup =>
            {
                popup.StepAside(LogIn((LoginPopup)popup, failedTitle));
                return false;
            },
        });
        yield return form;
        flow.End(form.IsOk);
    }

    /// <summary>Says what is wrong, and lets only such go on as can be right.</summary>
    private static void Check(InputPopup popup, string text)
    {
        LoginPopup form = (LoginPopup)popup;
        string password = Unfit().Replace(form.Password, "");
        if (password != form.Password)
        {
            // Which comes back here.
            form.Password = password;
            return;
        }
        bool isAddress = form.Email.IsValidEmail(StringExtension.EmailType.Regular), isLong = password.IsValidLength(LoginControl.PasswordMinLength, LoginControl.PasswordMaxLength);
        form.BtnOkEnable = isAddress && isLong;
        form.VerifyString = form.Email != "" && !isAddress ? LocaleControl.GetString(BadAddress)
            : isAddress && password != "" && !isLong ? LocaleControl.GetString(BadLength) : "";
    }

    private static IEnumerator LogIn(LoginPopup form, int failedTitle)
    {
        Flow<int> login = Flow.Of<int>(done => LoginControl.Login(AuthProvider.MEMBERSHIP, form.Email, form.Password, isAutoLogin: false, (code, _) => done(code)));
        yield return LoadingIndicator.While(login);
        switch (login.Answer)
        {
            case GameControl.Succeeded:
                yield return Tell(110201001, 110202001, 110203001, 110204001);
                form.OnOk();
                break;
            case ResponseCode.NOT_EXIST_USER or ResponseCode.AUTH_PROVIDER_FAIL:
                form.Password = "";
                yield return Tell(110301001, failedTitle, 110303001, 110304001);
                break;
            default:
                ApiExceptControl.Except(login.Answer, null);
                break;
        }
    }

    private static PopupAnswer Tell(int icon, int title, int message, int ok) => ViewControl.Ask("System/Popup_Notice_1Btn", ViewControl.Texts(icon, title, message, ok));

    /// <summary>Characters that no password has, such as full-width letters.</summary>
    [GeneratedRegex(@"[^\x01-\x7E\xA1-\xDF]")]
    private static partial Regex Unfit();
}
