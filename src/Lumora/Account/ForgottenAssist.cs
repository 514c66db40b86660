using System.Collections;

namespace Lumora;

/// <summary>Has a letter written to whoever has forgotten the password, or the name of an account.</summary>
public static class ForgottenAssist
{
    private const int NameTitle = 114004347, PasswordTitle = 114004348, NameSent = 1021, PasswordSent = 1022, Name = 0;

    /// <param name="hasName">An account at the account service has one; members of the game have an address alone.</param>
    public static Flow<bool> Open(bool hasName) => Flow.Run<bool>(_ => Steps(hasName));

    private static IEnumerator Steps(bool hasName)
    {
        bool isName = false;
        if (hasName)
        {
            PopupAnswer what = ViewControl.Ask("Custom/Popup_FindVexaAccountInfo");
            yield return what;
            if (!what.IsOk)
                yield break;
            isName = what.Result.selectedButtonIndex == Name;
        }
        InputPopup.Params p = AccountForm.Of(Check, form => Send(form, isName), AccountForm.Address);
        p.title = LocaleControl.GetString(isName ? NameTitle : PasswordTitle);
        yield return ViewControl.Ask("Custom/Popup_Input_Email", p);
    }

    private static AccountForm.Fault? Check(InputPopup form)
        => form.IsEmpty(0) ? AccountForm.Missing : form.IsAddress(0) ? null : new(AccountForm.BadAddress, 0);

    private static IEnumerator Send(InputPopup form, bool isName)
    {
        string address = form.InputString;
        Flow<bool> sent = isName ? VexaAccountControl.FindID(address) : VexaAccountControl.FindPassword(address);
        yield return sent;
        if (!sent.Answer)
            yield break;
        yield return CoroutineTaskManager.AddTask(Letter.Show(address, isName ? NameSent : PasswordSent));
        form.OnOk();
    }
}
