/*
 * Asks for the present password and twice for the new one, then ends the flow with whether the
 * form was confirmed. Check runs as one types and decides whether the form can be sent; Change
 * sends it and closes the form only on success.
 */
using System.Collections;

namespace Lumora;

/// <summary>Gives a member another password.</summary>
public static class ChangePasswordAssist
{
    private const int BadPresent = 111703005, NotAlike = 111703006, BadNew = 111703007;

    /// <param name="callback">Told whether the password is another one now.</param>
    public static Flow<bool> Open(Action<bool>? callback = null) => Flow.Run<bool>(Steps, callback);

    private static IEnumerator Steps(Flow<bool> flow)
    {
        int longest = LoginControl.PasswordMaxLength;
        PopupAnswer form = ViewControl.Ask("Custom/Popup_Info_ChangePassword", AccountForm.Of(Check, Change, longest, longest, longest));
        yield return form;
        flow.End(form.IsOk);
    }

    /// <summary>
    /// Goes from top to bottom and reports the first fault only. An empty field gives Missing,
    /// which blocks sending without a text, so a valid new password is not called different before
    /// its repetition is begun.
    /// </summary>
    private static AccountForm.Fault? Check(InputPopup form)
        => form.IsEmpty(0) ? AccountForm.Missing
        : !form.IsPassword(0) ? new(BadPresent, 0)
        : form.IsEmpty(1) ? AccountForm.Missing
        : !form.IsPassword(1) ? new(BadNew, 1)
        : form.IsEmpty(2) ? AccountForm.Missing
        : form.GetInputString(1) == form.GetInputString(2) ? null
        : new(NotAlike, 1, 2);

    private static IEnumerator Change(InputPopup form)
    {
        Flow<int> change = Flow.Of<int>(done => LoginControl.ChangePassword(form.GetInputString(0), form.GetInputString(1), done));
        yield return LoadingIndicator.While(change);
        if (change.Answer == GameControl.Succeeded)
        {
            yield return AccountForm.Tell(111401001, 111302001, 111403001, 111404001);
            form.OnOk();
            yield break;
        }
        // Only the present password is cleared; both entries of the new one stay for the next try.
        form.SetInputString(0, "");
        yield return AccountForm.Tell(111501001, 111302001, change.Answer == ResponseCode.AUTH_PROVIDER_FAIL ? 111503001 : 110803001, 111504001);
    }
}
