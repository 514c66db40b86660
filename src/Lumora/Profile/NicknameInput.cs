namespace Lumora;

/// <summary>Asks for a nickname and lets only such pass as players can have.</summary>
public static class NicknameInput
{
    /// <summary>What is being composed may be longer than what becomes of it.</summary>
    private const int addLenCapacity = 8;

    private static int Longest => LoginControl.NicknameMaxLength + 1;

    /// <summary>A record for a popup with one field.</summary>
    /// <param name="confirmed">Gets a valid name; false keeps the popup open.</param>
    /// <param name="before">What the field starts with.</param>
    public static InputPopup.Params Ask(InputPopup.ValidCheckCallback? confirmed, string before = "") => new()
    {
        isAutoDisableIfEmpty = true,
        defaultInputValues = [new(Longest + addLenCapacity, before, null)],
        onValidateCallback = [static (_, text, _, added) => char.IsSurrogate(added) || added.IsVariationSelector() || text.Length >= Longest ? '\0' : added],
        updateCallback = [static (popup, text) => popup.BtnOkEnable = IsValid(text)],
        endEditCallback = [static (popup, text) => popup.InputString = Clean(text)],
        tryConfirmCallback = popup => !IsValid(popup.InputString) || confirmed is null || confirmed(popup),
    };

    public static bool IsValid(string text)
        => text.IsValidLength(Math.Max(LoginControl.NicknameMinLength, 1), Longest) && !text.IsSpace() && !text.IsHasSymbols();

    private static string Clean(string text)
    {
        string regular = text.GenerateRegularString();
        return regular[..Math.Min(regular.Length, LoginControl.NicknameMaxLength)];
    }
}
