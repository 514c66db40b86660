/*
 * Shows a sign-up form to a guest, or just a notice to someone who is a member already, and ends
 * the flow with the answer. Confirming the form runs Register, which asks once more, sends the
 * request and closes the form only on success. After a refusal or a changed mind the form stays
 * with its entries.
 */
using System.Collections;

namespace Lumora;

/// <summary>Makes a guest a member, who can log in again by address and password.</summary>
public static class SignUpAssist
{
    private const int Reward = 120101001;

    /// <param name="callback">Told whether the player is a member now.</param>
    public static Flow<bool> Open(Action<bool>? callback = null) => Flow.Run<bool>(Steps, callback);

    private static IEnumerator Steps(Flow<bool> flow)
    {
        int longest = LoginControl.PasswordMaxLength;
        // Both branches give an answer to wait for, so a member who confirms the notice also ends
        // the flow with true.
        PopupAnswer answer = LoginControl.IsMembership
            ? AccountForm.Tell(112401001, 112402001, 112403001, 112404001)
            : ViewControl.Ask("Custom/Popup_Sign_Up", AccountForm.Of(Check, Register, AccountForm.Address, longest, longest));
        yield return answer;
        flow.End(answer.IsOk);
    }

    /// <summary>
    /// The address is judged before the passwords, and these are compared before their length is.
    /// Faults of the pair mark both fields, since either may be the mistyped one.
    /// </summary>
    private static AccountForm.Fault? Check(InputPopup form)
        => form.IsEmpty(0) ? AccountForm.Missing
        : !form.IsAddress(0) ? new(AccountForm.BadAddress, 0)
        : form.IsEmpty(1, 2) ? AccountForm.Missing
        : form.GetInputString(1) != form.GetInputString(2) ? new(AccountForm.NotAlike, 1, 2)
        : form.IsPassword(1) ? null
        : new(AccountForm.BadLength, 1, 2);

    private static IEnumerator Register(InputPopup form)
    {
        string address = form.GetInputString(0), password = form.GetInputString(1);
        Popup.Params question = ViewControl.Texts(110401001, 110603001, 0, 110604001, 110604002);
        // The address stands as a line of its own between two texts, so that a typing error is
        // seen before anything is sent.
        question.messageList = [LocaleControl.GetString(110603002), address, LocaleControl.GetString(110603003)];
        PopupAnswer sure = ViewControl.Ask("System/Popup_Confirm_2Btn", question);
        yield return sure;
        if (!sure.IsOk)
            yield break;

        // The request answers with a code and a list, but the flow carries only the code; the list
        // travels through this variable.
        List<RecentProvide>? given = null;
        Flow<int> change = Flow.Of<int>(done => LoginControl.ChangeAuth(AuthProvider.MEMBERSHIP, SNSPlatformType.NONE, address, password, (code, list) =>
        {
            // Set before done, because done ends the wait and the code after it reads the list.
            given = list;
            done(code);
        }));
        yield return LoadingIndicator.While(change);
        switch (change.Answer)
        {
            case GameControl.Succeeded:
                yield return AccountForm.Tell(110401001, 110402001, 110703001, 110704001);
                yield return RewardRoad.Show(given, texts: Reward);
                form.OnOk();
                break;
            case ResponseCode.ALREADY_USED_AUTH_INFO:
                yield return AccountForm.TellOf(address, 111201001, 110402001, 111203002, 111204001);
                break;
            case ResponseCode.INVALID_EMAIL_EXPRESSION:
                yield return AccountForm.Tell(111201001, 110402001, AccountForm.BadAddress, 111204001);
                break;
            default:
                yield return AccountForm.Tell(111201001, 110402001, 110803001, 111204001);
                break;
        }
    }
}
