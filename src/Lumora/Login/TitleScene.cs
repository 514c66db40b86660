/*
 * Runs the title from opening to the lobby as one chain of coroutines. OnOpen resets the play
 * modes, takes hold of the view and starts Lead on it; Lead then yields on one step after another,
 * from the connection over language, intro and terms to loading and login. Steps report through
 * shared state rather than return values, so Lead reads NetworkControl and AssetControl after
 * Connect and Load and ends early when they did not succeed. The lobby is opened as the last act
 * of a full pass.
 */
using System.Collections;

namespace Lumora;

/// <summary>
/// The title, and from it the way to the lobby: language, terms, guided play, data and login. It asks for nothing that is
/// known already, so whoever has been here before gets through without a touch.
/// </summary>
public partial class TitleScene : Scene
{
    /// <summary>
    /// The values have gaps. Loading is 5 but Main is 7, MembershipLogin counts on to 11, and
    /// ResourceDownload comes to 18. A member put between others shifts those after it up to the
    /// next explicit number.
    /// </summary>
    public enum STATE
    {
        NetworkStatusCheck,
        SelectLanguage,
        Intro,
        TermsAndPolicy,
        Tutorial,
        Loading,
        Main = 7,
        SelectLogin = 9,
        GuestLogin,
        MembershipLogin,
        VexaAccountLogin = 13,
        LoginAuto = 15,
        NextScene = 17,
        ResourceDownload,
    }

    private const float FadeSeconds = 0.25f;

    private TitleView view = null!;

    public override bool StaysBehindPopups => true;

    public override void OnOpen()
    {
        // A restart may have cut a play of another mode short.
        GameControl.LeagueMode = GameControl.LEAGUE_TYPE.Weekly;
        GameControl.PlayMode = GameControl.PLAYMODE_TYPE.Game;
        BgmPlayer.PlaySingle(AssetControl.BGM_MAIN);
        SleepTimeoutWrapper.SetNeverSleep();
        SceneControl.IsTutorialBackbuttonLock = false;
        if (Fade.IsActive)
            Fade.In(Color.Black, FadeSeconds, null, 0);
        // Must be set before Lead starts, because its steps run on this view and read its panels.
        // A scene view of another type fails here at the cast.
        view = (TitleView)SceneViewComponent!;
        view.StartTask(Lead());
    }

    /// <summary>Nobody leaves by accident while something goes on.</summary>
    public override void OnBack()
    {
        // True only while the main or the waiting panel is up, so the back button does nothing
        // during connecting, intro, terms or loading.
        if (view.IsTouchToStart)
            ViewControl.OpenExitPopup();
    }

    private IEnumerator Lead()
    {
        yield return view.StartTask(Connect());
        // Connect also returns after it has shown an error or asked for a reset. Only this test
        // tells those endings from success.
        if (!NetworkControl.IsValid)
            yield break;
        view.ShowCorner(Client.userObjectID, VersionControl.VersionStringDistribution);
        if (!LocaleControl.IsLanguageChosen)
            yield return view.StartTask(SelectLanguage());
        if (Startup.Instance is { MustTellOfSaving: true } game)
        {
            // Cleared before the popup opens, so each setting of the flag leads to one notice.
            game.MustTellOfSaving = false;
            yield return Flow.Of(ViewControl.OpenNothingSavedPopup);
        }

        SetState(STATE.Intro);
        view.ShowIntro();
        yield return Until.True(() => view.IsIntroAnimCompleted);
        if (!NetworkControl.IsTermsAndPolicy)
            yield return view.StartTask(AgreeToTerms());

        SetState(STATE.Tutorial);
        // When guided play takes over, this pass ends here, without loading or login.
        if (TutorialControl.PlayInGameTutorial())
            yield break;
        yield return view.StartTask(Load());
        if (!AssetControl.IsResourceDownloadComplete)
            yield break;

        SceneControl.IsEnableBackButton = true;
        yield return view.StartTask(LogIn());
        view.Leave();
        // IsLeaving follows the clip that Leave started; the lobby waits until it has played out.
        yield return Until.True(() => !view.IsLeaving);
        OpenLobby();
    }

    /// <summary>Without the server there is no way on but to try again or to start anew.</summary>
    private IEnumerator Connect()
    {
        SetState(STATE.NetworkStatusCheck);
        // Each round either ends the coroutine or opens the connection anew and tests again. One
        // failed attempt followed by a good one therefore means one popup and one wait, then the
        // loop ends.
        while (!NetworkControl.IsValid)
        {
            if (NetworkStatusCheck.CheckStatus())
            {
                // The popup is not awaited. Connect ends at once, and its buttons decide what
                // follows.
                TellOfServer();
                yield break;
            }
            PopupAnswer again = new(ViewControl.OpenNetworkNotConnectedPopup);
            yield return again;
            if (!again.IsOk)
            {
                SystemControl.Reset();
                yield break;
            }
            NetworkControl.Open();
            yield return LoadingIndicator.While(view.StartTask(WaitForServer()));
        }
    }

    private static IEnumerator WaitForServer()
    {
        yield return Until.True(static () => NetworkControl.IsMaintenanceChecked);
    }

    private static void TellOfServer()
    {
        // Nothing starts on a full disk.
        if (AppFolders.IsFull)
        {
            ViewControl.OpenClientStorageErrorPopup(NetworkHandler.lastErrorCode, Restart, null);
            return;
        }
        // Local causes come before the server's state, as that state would not explain them. With
        // a full disk and a fault together, only the disk is told of.
        if (LocalServer.Fault is { } fault)
        {
            ViewControl.OpenSettingsSlipPopup(0, fault, SystemControl.Reset);
            return;
        }
        switch (NetworkControl.ServerState)
        {
            case NetworkControl.SERVER_STATE.Updated:
                ViewControl.OpenClientUpdatedPopup();
                break;
            case NetworkControl.SERVER_STATE.Maintenance:
                ViewControl.OpenServerMainternancePopup(Restart);
                break;
            case NetworkControl.SERVER_STATE.Failed:
                ViewControl.OpenHttpIrreducibleErrorPopup(NetworkControl.ServerStateErrHttpStatus, Restart);
                break;
            // Takes every state without a case of its own, so a new one shows up as a network
            // failure with its code.
            default:
                ViewControl.OpenNetworkIrreducibleFailedPopup(NetworkControl.ServerStateErrCode, Restart, null);
                break;
        }

        // Fits the callback that the popups ask for; whatever the result, it resets.
        static void Restart(Popup? popup, Popup.Result result) => SystemControl.Reset();
    }

    private IEnumerator SelectLanguage()
    {
        SetState(STATE.SelectLanguage);
        PopupAnswer answer = LanguagePopup.Ask(isFirst: true);
        yield return answer;
        // Without an OK the language stays as it was, and Lead goes on all the same.
        if (answer is { IsOk: true, Result: LanguagePopup.Result chosen })
            LocaleControl.LanguageCode = chosen.language;
    }

    private IEnumerator AgreeToTerms()
    {
        SetState(STATE.TermsAndPolicy);
        view.terms.Show();
        yield return Until.True(() => view.terms.IsAgreed);
        view.terms.Hide();
        // Lead reads the first flag to decide whether to ask, so it is set only once the player
        // has agreed.
        NetworkControl.IsTermsAndPolicy = NetworkControl.IsUpdatePolicyToServer = true;
        NetworkControl.TermsAndPolicyAcceptDate = TimeControl.CurrentTimeMs;
    }

    private void OpenLobby()
    {
        SetState(STATE.NextScene);
        ViewControl.IsEscapeTitle = true;
        LeaveFor(SceneControl.SCENE_TYPE.Lobby);
    }
}
