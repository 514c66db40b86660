using System.Collections;

namespace Lumora;

/// <summary>
/// Gives a new player a name, and with it the account. Whoever begins anew keeps the account and gets another name.
/// </summary>
public static class CreateUserAssist
{
    /// <param name="provider">A guest's or a member's.</param>
    /// <param name="platform">Where the player signed in, if anywhere.</param>
    /// <param name="idToken">What proves it.</param>
    /// <param name="callback">Told whether the player has a name now.</param>
    public static Flow<bool> Open(AuthProvider provider, SNSPlatformType platform, string? idToken, Action<bool>? callback = null)
        => Flow.Run<bool>(flow => Steps(flow, LoginControl.ResetCard ? UserControl.ChangeNickname
            : (nickname, answer) => LoginControl.CreateAuthentication(provider, platform, idToken, nickname, LocaleControl.LanguageCode, answer)), callback);

    private static IEnumerator Steps(Flow<bool> flow, Action<string, Action<int>> take)
    {
        PopupAnswer entry = ViewControl.Ask("System/Popup_Input_1Btn", NicknameInput.AskOwn(popup =>
        {
            popup.StepAside(Take(popup, take));
            return false;
        }, LoginControl.ResetCard ? UserControl.Nickname : ""));
        yield return entry;
        flow.End(entry.IsOk);
    }

    /// <summary>If the server refuses it, the player thinks of another name.</summary>
    private static IEnumerator Take(InputPopup entry, Action<string, Action<int>> take)
    {
        // The server may still have room where this machine could not remember the login.
        if (AppFolders.IsFull)
        {
            yield return new PopupAnswer(static done => ViewControl.OpenClientStorageErrorPopup(0, done, null));
            yield break;
        }
        string nickname = entry.InputString;
        Flow<int> taken = Flow.Of<int>(done => take(nickname, done));
        yield return LoadingIndicator.While(taken);
        if (taken.Answer is GameControl.Succeeded or ResponseCode.ALREADY_EXIST_USER)
        {
            GameControl.PlayCount = 0;
            LoginControl.ResetCard = false;
            entry.OnOk();
            yield break;
        }
        entry.InputString = "";
        yield return NicknameInput.Refuse(taken.Answer, nickname);
    }
}
