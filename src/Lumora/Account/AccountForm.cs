using System.Collections;
using System.Globalization;

namespace Lumora;

/// <summary>Asks for addresses and passwords. It says what is wrong while one types, and sends only what can be right.</summary>
internal static class AccountForm
{
    public const int BadAddress = 111703002, BadLength = 111703004, NotAlike = 111703003;

    private const int HalfWidth = 111703008;

    /// <summary>The limit of a field for an address, which may have any length.</summary>
    public const int Address = 0;

    /// <summary>Nothing is wrong yet, but something is missing.</summary>
    public static readonly Fault Missing = new(0);

    /// <param name="Text">Says what is wrong.</param>
    /// <param name="Fields">Where.</param>
    public readonly record struct Fault(int Text, params int[] Fields);

    /// <param name="check">Looks at the fields; null when they can be sent.</param>
    /// <param name="send">The form steps aside for it, and is closed by it when all went well.</param>
    /// <param name="limits">The longest text of each field; all but addresses are written without an input method.</param>
    public static InputPopup.Params Of(Func<InputPopup, Fault?> check, Func<InputPopup, IEnumerator> send, params int[] limits) => new()
    {
        isAutoDisableIfEmpty = true,
        defaultInputValues = [.. limits.Select(static limit => new InputPopup.DefaultInput(limit, "", null))],
        onValidateCallback = [.. limits.Select(static limit => limit == Address ? (Func<InputPopup, string, int, char, char>)AcceptInAddress : AcceptPlain)],
        refusedCallback = static (form, text) =>
        {
            // An input method is on: without a word the field would seem to be dead.
            if (!text.All(IsPlain))
                form.ShowRule(LocaleControl.GetString(HalfWidth), isKept: false);
        },
        updateCallback = [.. limits.Select(_ => (Action<InputPopup, string>)((form, _) => Judge(form, check(form))))],
        tryConfirmCallback = form =>
        {
            form.StepAside(send(form));
            return false;
        },
    };

    public static bool IsAddress(this InputPopup form, int field) => form.GetInputString(field).IsValidEmail(StringExtension.EmailType.Regular);

    public static bool IsPassword(this InputPopup form, int field)
        => form.GetInputString(field).IsValidLength(LoginControl.PasswordMinLength, LoginControl.PasswordMaxLength);

    public static bool IsEmpty(this InputPopup form, params ReadOnlySpan<int> fields)
    {
        foreach (int field in fields)
            if (form.GetInputString(field) == "")
                return true;
        return false;
    }

    /// <summary>Looks at an address and the password below it.</summary>
    public static Fault? CheckLogin(InputPopup form)
        => form.IsEmpty(0) ? Missing
        : !form.IsAddress(0) ? new(BadAddress, 0)
        : form.IsEmpty(1) ? Missing
        : form.IsPassword(1) ? null
        : new(BadLength, 1);

    /// <summary>A notice with the texts of these codes.</summary>
    public static PopupAnswer Tell(int icon, int title, int message, int ok)
        => ViewControl.Ask("System/Popup_Notice_1Btn", ViewControl.Texts(icon, title, message, ok));

    /// <summary>The same about an address, which begins the sentence.</summary>
    public static PopupAnswer TellOf(string address, int icon, int title, int message, int ok)
    {
        Popup.Params p = ViewControl.Texts(icon, title, message, ok);
        p.message = $"{address} {p.message}";
        return ViewControl.Ask("System/Popup_Notice_1Btn", p);
    }

    private static void Judge(InputPopup form, Fault? fault)
    {
        form.BtnOkEnable = fault is null;
        // Some tell how long a password is.
        form.VerifyString = fault is { Text: not 0 and var text }
            ? string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(text), LoginControl.PasswordMinLength, LoginControl.PasswordMaxLength) : "";
        for (int i = 0; i < form.InputCount; i++)
            form.GetInputField(i)!.IsWrong = fault?.Fields.Contains(i) == true;
    }

    /// <summary>An address is the same in capitals. Blanks and brackets come along when one is copied out of a letter.</summary>
    private static char AcceptInAddress(InputPopup form, string text, int place, char added)
        => added is > ' ' and <= '\x7E' and not ('<' or '>' or ',' or ';') ? char.ToLowerInvariant(added) : '\0';

    private static char AcceptPlain(InputPopup form, string text, int place, char added) => IsPlain(added) ? added : '\0';

    /// <summary>Passwords have it: no full-width letter, for one.</summary>
    private static bool IsPlain(char it) => it is (>= '\x01' and <= '\x7E') or (>= '\xA1' and <= '\xDF');
}
