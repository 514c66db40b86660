using System.Collections;

namespace Lumora;

/// <summary>Lets the player wait for their turn before a full server. There is only a queue where the settings name one.</summary>
public static class SequentialLoginAssist
{
    /// <param name="callback">Told when the login may go on.</param>
    public static Flow<bool> Open(Action<bool>? callback = null) => Flow.Run<bool>(Steps, callback);

    private static IEnumerator Steps(Flow<bool> flow)
    {
        if (AppSettings.Text("loginQueue").Length > 0)
        {
            Flow<bool> entered = Flow.Of<bool>(LoginControl.SequentialLogin);
            yield return LoadingIndicator.While(entered);
            TimeSpan wait = TimeSpan.FromMilliseconds(LoginControl.SequentialLoginData?.wait_milliseconds ?? 0);
            if (!entered.Answer || wait.TotalSeconds >= LoginControl.sequentialLoginMaxWaitTime)
            {
                // The game ends with it.
                ViewControl.OpenTryLoginTooMuchTime();
                yield return Until.True(static () => false);
            }
            if (wait.TotalSeconds < LoginControl.sequentialLoginPopupSkipTime)
                yield return Until.RealSeconds((float)wait.TotalSeconds);
            else
            {
                // Whoever goes away now gives the place back, and begins anew.
                SystemControl.ForcedRestart = true;
                yield return ViewControl.Ask("Custom/Popup_Sequential_Login",
                    new SequentialLoginPopup.Params { endTime = TimeControl.CurrentTime + wait, backBtnLock = true });
                SystemControl.ForcedRestart = false;
            }
        }
        flow.End(true);
    }
}
