/*
 * Runs the change of the status message. While the player types, Check masks the text and decides
 * whether OK is enabled; when editing ends, Clean tidies the blanks. OK starts Take, which sends
 * the text and confirms the popup only on success, so the flow answers true only for a stored
 * message.
 */
using System.Collections;

namespace Lumora;

/// <summary>Lets the player write a few words for others. Those that nobody may write turn into stars meanwhile.</summary>
public static class ChangeStatusMessageAssist
{
    private const int Refused = 40103745;

    /// <param name="callback">Runs at the end.</param>
    public static Flow<bool> Open(Action<bool>? callback = null) => Flow.Run(Steps, callback);

    private static IEnumerator Steps(Flow<bool> flow)
    {
        // Clean drops the empty words between blanks, so "good   day" ends as "good day".
        PopupAnswer entry = ViewControl.Ask("Custom/Popup_Info_ChangeStatusMsg", new InputPopup.Params
        {
            isAutoDisableIfEmpty = true,
            defaultInputValues = [new(UserControl.MaxStatusMessageLength, UserControl.StatusMessage, null)],
            onValidateCallback = [static (_, _, _, added) => added == ' ' || added.IsRegular() ? added : '\0'],
            updateCallback = [Check],
            endEditCallback = [static (popup, text) => popup.InputString = Clean(text)],
            tryConfirmCallback = static popup =>
            {
                // An unchanged message is not sent, and the popup just stays open.
                if (popup.InputString != UserControl.StatusMessage)
                    popup.StepAside(Take(popup));
                return false;
            },
        });
        yield return entry;
        flow.End(entry.IsOk);
    }

    /// <summary>Single blanks between words stay; Korean needs them.</summary>
    private static string Clean(string text) =>
        string.Join(' ', text.Split(' ').Select(static word => word.GenerateRegularString()).Where(static word => word.Length > 0));

    private static void Check(InputPopup popup, string text)
    {
        string clean = WordFilterControl.Mask(text);
        // Written back only if masking changed something, so a clean text is not set again from
        // its own update.
        if (clean != text)
            popup.InputString = clean;
        // Both conditions are needed: a row of blanks can be long enough and still says nothing.
        popup.BtnOkEnable = clean.Length >= UserControl.MinStatusMessageLength && !clean.IsAllSpace();
    }

    private static IEnumerator Take(InputPopup entry)
    {
        // The message travels as text, so NoNumber fills the place of the number.
        Flow<int> change = Flow.Of<int>(done =>
            UserControl.ChangeMyInfo(PlayerInfoCategory.StatusMsg, ChangeInfoPopupColorAssist.NoNumber, entry.InputString, done));
        yield return LoadingIndicator.While(change);
        // After a refusal the popup keeps its text, so the player can alter it and try again.
        if (change.Answer == GameControl.Succeeded)
            entry.OnOk();
        else if (change.Answer == ResponseCode.BAD_STATE_MSG)
            Toast.Show(Refused);
        else
            ApiExceptControl.Except(0, null);
    }
}
