/*
 * Runs a callback once the date of birth is known, asking for it in a popup first if need be. The
 * popup has no close button and locks the back button, and Take lets it close only on an accepted
 * date.
 */
namespace Lumora;

/// <summary>Asks players once for their date of birth. This machine keeps whether they are grown up, and nothing else.</summary>
public static class DateOfBirthAssist
{
    private const string Layout = "Custom/Popup_Input_Bday_Forced";
    private const int Digits = 8;
    private const int Kind = 21001001, Title = 21700298, Reason = 21700224, Confirm = 123304001, Example = 21700225, Wrong = 21700226, Rule = 21700227;

    /// <param name="callback">Runs when the date is known, which it may be already.</param>
    public static void Open(Action callback)
    {
        // A known date runs the callback at once, before Open returns; otherwise it waits for the
        // popup and ignores its result.
        if (VersionControl.IsDateOfBirth)
            callback();
        else
            ViewControl.OpenPopup(Layout, Question(), (_, _) => callback());
    }

    /// <summary>
    /// The filter turns anything but ASCII digits into '\0', which drops it, and the button works
    /// only at exactly eight digits.
    /// </summary>
    [Sample(Layout)]
    private static InputPopup.Params Question() => new()
    {
        icon = LocaleControl.GetString(Kind),
        title = LocaleControl.GetString(Title),
        message = LocaleControl.GetString(Reason),
        btnOkText = LocaleControl.GetString(Confirm),
        useBtnX = false,
        backBtnLock = true,
        verify = LocaleControl.GetString(Rule),
        isAutoDisableIfEmpty = true,
        defaultInputValues = [new(Digits, "", LocaleControl.GetString(Example))],
        onValidateCallback = [static (_, _, _, added) => char.IsAsciiDigit(added) ? added : '\0'],
        updateCallback = [static (popup, text) => popup.BtnOkEnable = text.Length == Digits],
        tryConfirmCallback = Take,
    };

    /// <summary>
    /// True lets the popup close. False keeps it open, emptied, behind the notice about the wrong
    /// date.
    /// </summary>
    private static bool Take(InputPopup popup)
    {
        if (UserControl.CheckDateOfBirth(popup.InputString))
            return true;
        popup.InputString = "";
        popup.StepAside(ViewControl.Ask("System/Popup_Notice_1Btn", ViewControl.Texts(Kind, Title, Wrong, Confirm)));
        return false;
    }
}
