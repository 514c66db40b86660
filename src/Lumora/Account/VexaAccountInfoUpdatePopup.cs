/*
 * Shows the name and address of the account with a toggle for mail, saves the toggle if it was
 * changed, and can have a password letter sent. Open runs Steps, which waits for the popup from
 * outside, while the instance methods serve the popup itself. Both rely on
 * VexaAccountControl.Info, which Steps fills before the popup is built.
 */
using System.Collections;

namespace Lumora;

/// <summary>Details of the player's account at the account service.</summary>
public sealed class VexaAccountInfoUpdatePopup : Popup
{
    private const int Saved = 1026, PasswordSent = 1035;

    public Toggle receiveToggle = null!;

    /// <summary>
    /// Steps is not given the flow and sets no answer, so callers learn only that it is over.
    /// </summary>
    public static Flow<bool> Open() => Flow.Run<bool>(_ => Steps());

    public void OnClickPasswordResign()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        StepAside(SendLetter());
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        receiveToggle.SetQuietly(VexaAccountControl.Info is { mailing: true });
    }

    /// <summary>
    /// The toggle travels in the button index, 1 for on and 0 for off, and Steps reads it back from
    /// there.
    /// </summary>
    protected override void OnAnswer() => Answer.selectedButtonIndex = receiveToggle.IsOn ? 1 : 0;

    private static IEnumerator Steps()
    {
        // The game may have started without it.
        if (VexaAccountControl.Info is null)
            yield return VexaAccountControl.LoginAgain(isRenewed: false);
        if (VexaAccountControl.Info is not { } info)
            yield break;
        PopupAnswer answer = ViewControl.Ask("Custom/Popup_VexaAccountInfoUpdate", new() { messageList = [info.user_id, info.email] });
        yield return answer;
        bool isMailing = answer.Result.selectedButtonIndex == 1;
        // An unchanged toggle needs no request.
        if (!answer.IsOk || isMailing == info.mailing)
            yield break;
        Flow<bool> saved = VexaAccountControl.UpdateInfo(isMailing);
        yield return saved;
        if (saved.Answer)
            yield return ViewControl.Ask(Saved);
    }

    private static IEnumerator SendLetter()
    {
        // Steps opens the popup only when Info is there, which the address here depends on.
        string address = VexaAccountControl.Info!.email;
        Flow<bool> sent = VexaAccountControl.FindPassword(address);
        yield return sent;
        if (sent.Answer)
            yield return CoroutineTaskManager.AddTask(Letter.Show(address, PasswordSent));
    }
}
