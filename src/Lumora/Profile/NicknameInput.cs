using System.Globalization;

namespace Lumora;

/// <summary>Asks for a nickname and lets only such pass as players can have.</summary>
public static class NicknameInput
{
    /// <summary>What is being composed may be longer than what becomes of it.</summary>
    private const int addLenCapacity = 8;

    private const int Rule = 200203007, BadLength = 113303001, HasSpace = 113303002;

    public static int Longest => LoginControl.NicknameMaxLength + 1;

    /// <summary>A record for a popup with one field.</summary>
    /// <param name="confirmed">Gets a valid name; false keeps the popup open.</param>
    /// <param name="before">What the field starts with.</param>
    public static InputPopup.Params Ask(InputPopup.ValidCheckCallback? confirmed, string before = "") => new()
    {
        isAutoDisableIfEmpty = true,
        defaultInputValues = [new(Longest + addLenCapacity, before, null)],
        onValidateCallback = [Accept],
        updateCallback = [static (popup, text) => popup.BtnOkEnable = IsValid(text)],
        tryConfirmCallback = popup => !IsValid(popup.InputString) || confirmed is null || confirmed(popup),
    };

    /// <summary>The same for a name that the player takes; the line below the field tells whether it can be one.</summary>
    public static InputPopup.Params AskOwn(InputPopup.ValidCheckCallback confirmed, string before = "") => new()
    {
        icon = LocaleControl.GetString(20102001),
        title = LocaleControl.GetString(21002001),
        message = LocaleControl.GetString(21003001),
        btnOkText = LocaleControl.GetString(21004001),
        isAutoDisableIfEmpty = true,
        verify = TellRule(),
        defaultInputValues = [new(Longest, before, LocaleControl.GetString(111803003))],
        onValidateCallback = [Accept],
        updateCallback = [CheckOwn],
        tryConfirmCallback = confirmed,
    };

    /// <summary>Says why the server does not give this name.</summary>
    public static PopupAnswer Refuse(int code, string nickname)
    {
        Popup.Params p = ViewControl.Texts(124201001, 124202001, code switch
        {
            ResponseCode.BAD_NICKNAME => 124203001,
            ResponseCode.DUPLICATE_NICKNAME => 124203002,
            ResponseCode.CREATE_USER_FAIL => 110313001,
            _ => 110803001,
        }, 124204001);
        if (code == ResponseCode.DUPLICATE_NICKNAME)
            p.message = $"{nickname} {p.message}";
        return ViewControl.Ask("System/Popup_Notice_1Btn", p);
    }

    /// <summary>Blanks around a name may come along when it is copied.</summary>
    public static bool IsValid(string text)
        => text.Trim() is var name && name.IsValidLength(Math.Max(LoginControl.NicknameMinLength, 1), Longest) && !name.IsSpace();

    private static char Accept(InputPopup popup, string text, int place, char added)
        => text.Length < Longest && (Nicknames.CanHold(added) || char.IsWhiteSpace(added)) && !(place == 0 && Nicknames.IsAccent(added)) ? added : '\0';

    private static void CheckOwn(InputPopup popup, string text)
    {
        int wrong = text == "" ? 0 : !text.IsValidLength(LoginControl.NicknameMinLength, Longest) ? BadLength : text.IsSpace() ? HasSpace : 0;
        popup.BtnOkEnable = text != "" && wrong == 0;
        if (wrong == 0)
            popup.ShowRule(TellRule(), isKept: text != "");
        else
            popup.VerifyString = LocaleControl.GetString(wrong);
    }

    private static string TellRule() => string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(Rule), LoginControl.NicknameMinLength, Longest);
}
