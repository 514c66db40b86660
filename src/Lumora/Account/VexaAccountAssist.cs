/*
 * Leads through popups in rounds until a login succeeds or the player leaves the first popup. Each
 * round of Steps picks between Begin, which makes an account, and SignIn, which asks the service
 * how far an old one is. Both hand on a state, GoOn does what that state still lacks, and the
 * login comes last. The steps share one Draft, filled in that order. A step that stops without
 * ending its flow leaves null or false as its answer, which sends the player back to the first
 * popup.
 */
using System.Collections;

namespace Lumora;

/// <summary>
/// Leads the player to an account of the account service, an old or a new one: consents, name and password, address, and the
/// number out of the letter. Whoever has come half the way goes on from there by signing in.
/// </summary>
public static class VexaAccountAssist
{
    private const int BadName = 114004359, BadPassword = 114004360, AddressesDiffer = 200206013, CodeSent = 1018;
    /// <summary>
    /// Create is the index of the button for a new account; any other index means signing in.
    /// LongestPassword and CodeLength also limit what the fields take.
    /// </summary>
    private const int ShortPassword = 8, LongPassword = 10, LongestPassword = 20, CodeLength = 6, Create = 0;
    private const short WelcomePicture = 1006;

    /// <summary>What the player has typed so far.</summary>
    private sealed class Draft
    {
        /// <summary>
        /// Name and password are kept for the whole round because each later request but the one
        /// with the code sends them again.
        /// </summary>
        public string id = "", password = "", email = "";
        /// <summary>
        /// Set by Begin alone, so an account that is finished later by signing in gets no welcome
        /// picture.
        /// </summary>
        public bool isMailing, isNew;
    }

    /// <summary>Signs in. What the game's server makes of it is up to the caller.</summary>
    /// <param name="callback">Gets null when the player thinks better of it.</param>
    public static Flow<SNSLoginResult?> Open(Action<SNSLoginResult?>? callback = null) => Flow.Run(Steps, callback);

    private static IEnumerator Steps(Flow<SNSLoginResult?> flow)
    {
        while (!flow.IsDone)
        {
            PopupAnswer way = ViewControl.Ask("Custom/Popup_VexaAccount");
            yield return way;
            // Leaving this first popup is how the player gives up; the caller then gets null.
            if (!way.IsOk)
                yield break;
            // A new draft for each round keeps what was typed for one account out of the next.
            Draft draft = new();
            bool isNew = way.Result.selectedButtonIndex == Create;
            Flow<VexaAccountState?> begun = Flow.Run<VexaAccountState?>(it => isNew ? Begin(it, draft) : SignIn(it, draft));
            yield return begun;
            if (begun.Answer is not { } state)
                continue;
            Flow<bool> made = Flow.Run<bool>(it => GoOn(it, draft, state));
            yield return made;
            if (!made.Answer)
                continue;
            Flow<SNSLoginResult> login = VexaAccountControl.Login(draft.id, draft.password);
            yield return login;
            if (!login.Answer.IsSuccess)
                continue;
            if (draft.isNew)
                yield return ViewControl.AskWithPicture("Custom/Popup_VexaAccountJoinComplete", WelcomePicture);
            flow.End(login.Answer);
        }
    }

    /// <summary>Makes an account with a name and a password.</summary>
    private static IEnumerator Begin(Flow<VexaAccountState?> flow, Draft draft)
    {
        PopupAnswer agreed = ViewControl.Ask("Custom/Popup_VexaAccount_Agree");
        yield return agreed;
        if (!agreed.IsOk)
            yield break;
        draft.isMailing = ((VexaAgreementPopup.Result)agreed.Result).isMailing;

        // The fields are the name, the password and the password again. The third is only compared
        // in CheckNew and not sent.
        PopupAnswer form = ViewControl.Ask("Custom/Popup_VexaAccount_Create", AccountForm.Of(CheckNew,
            it => Send(it, VexaAccountControl.CreateAccount(it.GetInputString(0), it.GetInputString(1))),
            LoginControl.VexaAccountID_MaxLength, LongestPassword, LongestPassword));
        yield return form;
        if (!form.IsOk)
            yield break;
        (draft.id, draft.password, draft.isNew) = (form.Result.userData![0], form.Result.userData[1], true);
        // A new account cannot have an address yet, so GoOn starts there without asking the
        // service for the state.
        flow.End(new() { step = VexaAccountState.NoAddress });
    }

    private static IEnumerator SignIn(Flow<VexaAccountState?> flow, Draft draft)
    {
        // Look fills this before it calls OnOk, so it is not null once the form has ended with OK.
        VexaAccountState? state = null;
        PopupAnswer form = ViewControl.Ask("Custom/Popup_VexaAccount_Login",
            AccountForm.Of(CheckOld, Look, LoginControl.VexaAccountID_MaxLength, LongestPassword));
        yield return form;
        if (!form.IsOk)
            yield break;
        (draft.id, draft.password, draft.email) = (form.Result.userData![0], form.Result.userData[1], state!.email);
        flow.End(state);

        IEnumerator Look(InputPopup it)
        {
            Flow<VexaAccountState?> look = VexaAccountControl.AccountStateCheck(it.GetInputString(0), it.GetInputString(1));
            yield return look;
            state = look.Answer;
            // Without a state the form stays open, with the name kept and the password emptied for
            // another try.
            if (state is null)
                it.SetInputString(1, "");
            else
                it.OnOk();
        }
    }

    /// <summary>Does what is left: the address, and the number in the letter.</summary>
    private static IEnumerator GoOn(Flow<bool> flow, Draft draft, VexaAccountState state)
    {
        // NoAddress asks for the address first, NotConfirmed has the letter sent again, and both
        // then need the code. Done passes by all of it and succeeds at once.
        if (state.step == VexaAccountState.NoAddress)
        {
            PopupAnswer form = ViewControl.Ask("Custom/Popup_VexaAccount_Email", AccountForm.Of(CheckAddress,
                it => Send(it, VexaAccountControl.InsertInfo(draft.id, draft.password, it.InputString, draft.isMailing)),
                AccountForm.Address, AccountForm.Address));
            yield return form;
            if (!form.IsOk)
                yield break;
            draft.email = form.Text;
        }
        else if (state.step == VexaAccountState.NotConfirmed)
            yield return VexaAccountControl.RefreshCertificateEmailCode(draft.id, draft.password);

        // The step does not change in here, so an unfinished account leaves the loop only by X or
        // by an accepted code.
        while (state.step != VexaAccountState.Done)
        {
            InputPopup.Params p = AccountForm.Of(static it => it.InputString.IsValidCode() ? null : AccountForm.Missing,
                it => Send(it, VexaAccountControl.CertificateEmailCode(draft.email, it.InputString)), CodeLength);
            // Built anew on each pass, since sending again may have replaced the letter; without
            // one the popup gets an empty text.
            p.messageList = [draft.email, VexaAccountControl.Letter?.Value ?? ""];
            PopupAnswer code = ViewControl.Ask("Custom/Popup_VexaAccount_Code", p);
            yield return code;
            if (code.IsX)
                yield break;
            // OK comes from Send after the service has taken the code. An answer that is neither X
            // nor OK asks for another letter.
            if (code.IsOk)
                break;
            Flow<bool> sent = VexaAccountControl.RefreshCertificateEmailCode(draft.id, draft.password);
            yield return sent;
            // When there is a letter, the next popup shows it, so the notice is needed only
            // without one.
            if (sent.Answer && VexaAccountControl.Letter is null)
                yield return ViewControl.Ask(CodeSent, draft.email);
        }
        flow.End(true);
    }

    /// <summary>Ends the form when the service has agreed; else the player has been told why not.</summary>
    private static IEnumerator Send(InputPopup form, Flow<bool> request)
    {
        yield return request;
        if (request.Answer)
            form.OnOk();
    }

    /// <summary>
    /// The first fault found is the one shown, so the checks go from field 0 to field 2. The
    /// numbers after a notice are the fields at fault: two valid passwords that differ give
    /// NotAlike for 1 and 2. Null means no fault.
    /// </summary>
    private static AccountForm.Fault? CheckNew(InputPopup form)
        => form.IsEmpty(0) ? AccountForm.Missing
        : !IsName(form) ? new(BadName, 0)
        : form.IsEmpty(1) ? AccountForm.Missing
        : !form.GetInputString(1).IsValidPassword(ShortPassword, LongPassword, LongestPassword) ? new(BadPassword, 1)
        : form.IsEmpty(2) ? AccountForm.Missing
        : form.GetInputString(1) == form.GetInputString(2) ? null
        : new(AccountForm.NotAlike, 1, 2);

    /// <summary>
    /// The form of the password is not checked, only that there is one; the service judges it in
    /// Look.
    /// </summary>
    private static AccountForm.Fault? CheckOld(InputPopup form) => form.IsEmpty(0, 1) ? AccountForm.Missing : IsName(form) ? null : new(BadName, 0);

    /// <summary>
    /// The address must be valid before its repetition is looked at, so a bad one is reported for
    /// field 0 alone.
    /// </summary>
    private static AccountForm.Fault? CheckAddress(InputPopup form)
        => form.IsEmpty(0) ? AccountForm.Missing
        : !form.InputString.IsValidEmail(StringExtension.EmailType.Vexa) ? new(AccountForm.BadAddress, 0)
        : form.IsEmpty(1) ? AccountForm.Missing
        : form.InputString == form.GetInputString(1) ? null
        : new(AddressesDiffer, 0, 1);

    private static bool IsName(InputPopup form) => form.InputString.IsValidID(LoginControl.VexaAccountID_MinLength, LoginControl.VexaAccountID_MaxLength);
}
