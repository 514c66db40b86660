/*
 * Runs the login of the title as a state machine. LogIn picks the first state from what
 * LoginControl remembers, then runs one routine for each state, whose Flow answer names the next,
 * until NextScene. Creating a guest or signing in to the account service leads on to LoginAuto,
 * which queues and logs in with the remembered account, while LoginMember goes straight to
 * NextScene.
 */
using System.Collections;

namespace Lumora;

// From the first touch to a player who is in. Each step answers what comes next.
public partial class TitleScene
{
    private IEnumerator LogIn()
    {
        if (NetworkControl.LostPlayers is { Length: > 0 } file)
        {
            yield return Flow.Of(done => ViewControl.OpenLostPlayersPopup(file, done));
            // The account service would find nobody either, and the title begin anew for it.
            if (LoginControl.IsVexaAccount)
                LoginControl.ClearAccount(deleteVexaAccountData: true);
        }
        // An account without a login is one whose player was stopped before the first.
        STATE state = LoginControl.ResetCard ? STATE.GuestLogin
            : LoginControl.IsLogined ? STATE.NextScene
            : LoginControl.IsAccountExists ? STATE.LoginAuto
            : STATE.Main;
        // A player who is still logged in and has no ResetCard skips the loop, and with it the
        // touch, the queue and the login.
        while (state != STATE.NextScene)
        {
            SetState(state);
            // A routine may finish without calling End, as LoginAuto does after an expired login
            // or a declined retry; the flow then answers Main.
            Flow<STATE> step = Flow.Run<STATE>(state switch
            {
                STATE.LoginAuto => LoginAuto,
                STATE.SelectLogin => SelectLogin,
                STATE.GuestLogin => CreateGuest,
                STATE.MembershipLogin => LoginMember,
                STATE.VexaAccountLogin => LoginVexaAccount,
                _ => WaitForTouch,
            }, otherwise: STATE.Main);
            yield return step;
            state = step.Answer;
        }
    }

    private IEnumerator WaitForTouch(Flow<STATE> next)
    {
        view.ShowMain();
        yield return Until.True(() => view.IsTouched);
        view.HideMain();
        SoundFx.Play(AssetControl.SOUND_START);
        next.End(LoginControl.IsLoginAvailable ? STATE.LoginAuto : STATE.SelectLogin);
    }

    private static IEnumerator SelectLogin(Flow<STATE> next)
    {
        PopupAnswer choice = ViewControl.Ask("Custom/Popup_Title_Login");
        yield return choice;
        // The index counts only after OK. For example, 0 leads to MembershipLogin and 5 to
        // VexaAccountLogin, while 2 falls to the default, GuestLogin.
        next.End(!choice.IsOk ? STATE.Main : (TitleLoginPopup.LOGIN_INDEX)choice.Result.selectedButtonIndex switch
        {
            TitleLoginPopup.LOGIN_INDEX.Membership => STATE.MembershipLogin,
            TitleLoginPopup.LOGIN_INDEX.VexaAccount => STATE.VexaAccountLogin,
            _ => STATE.GuestLogin,
        });
    }

    /// <summary>A new player, whom the account service lets in if somebody has signed in there.</summary>
    private static IEnumerator CreateGuest(Flow<STATE> next)
    {
        (SNSPlatformType platform, string account, string token) = (LoginControl.SNSPlatform, LoginControl.AccountCode, LoginControl.LoginAccessToken);
        // The sign-in is read before the player is created, and the same values are stored again
        // on success. If creation fails, the sign-in is dropped. For a plain guest the platform is
        // NONE, and neither branch below runs.
        Flow<bool> created = CreateUserAssist.Open(AuthProvider.GUEST, platform, token);
        yield return created;
        if (platform != SNSPlatformType.NONE && created.Answer)
            LoginControl.SetupAccount(AuthProvider.GUEST, platform, account, token);
        else if (platform != SNSPlatformType.NONE)
            LoginControl.ClearAccount(deleteVexaAccountData: true);
        next.End(created.Answer ? STATE.LoginAuto : STATE.Main);
    }

    private static IEnumerator LoginMember(Flow<STATE> next)
    {
        Flow<bool> login = LoginAssist.OpenLogin();
        yield return login;
        next.End(login.Answer ? STATE.NextScene : STATE.SelectLogin);
    }

    private static IEnumerator LoginVexaAccount(Flow<STATE> next)
    {
        Flow<SNSLoginResult?> signIn = VexaAccountAssist.Open();
        yield return signIn;
        if (signIn.Answer is { } account)
            LoginControl.SetupAccount(AuthProvider.GUEST, SNSPlatformType.VEXA_ACCOUNT, account.account, account.token);
        // If the server knows no player for this sign-in, LoginAuto leads to GuestLogin, where
        // CreateGuest picks up the platform and token stored here.
        next.End(signIn.Answer is null ? STATE.SelectLogin : STATE.LoginAuto);
    }

    private static IEnumerator LoginAuto(Flow<STATE> next)
    {
        // The first login after a sign-in has no player yet, which is no loss.
        bool hasPlayed = LoginControl.IsLoginAvailable;
        // The answer needs no check: the queue either ends with true or, when the service is in
        // trouble or the wait too long, does not end at all.
        yield return SequentialLoginAssist.Open();
        Flow<(int Code, List<ProvideControl.Data>? Rewards)> login =
            Flow.Of<(int, List<ProvideControl.Data>?)>(static done => LoginControl.LoginAuto((code, list) => done((code, list))));
        yield return LoadingIndicator.While(login);
        switch (login.Answer.Code)
        {
            case GameControl.Succeeded:
                if (login.Answer.Rewards is { } rewards)
                    yield return RewardRoad.Show(rewards, new(RewardRoad.Present));
                next.End(STATE.NextScene);
                break;
            case ResponseCode.NOT_EXIST_USER:
                // A first sign-in is expected to find nobody, so only a player who had a login is
                // told of the loss, and not if LogIn has already reported lost players. By now
                // LoginControl may have set AuthObjectID to 0, so hasPlayed has to be read before
                // the login.
                if (hasPlayed && NetworkControl.LostPlayers.Length == 0)
                    yield return Flow.Of(ViewControl.OpenLostPlayerPopup);
                next.End(STATE.GuestLogin);
                break;
            case ResponseCode.AUTH_PROVIDER_FAIL or (>= -3120 and <= -3100):
                // The password is another one by now, or the account has been taken off.
                LoginControl.ClearAccount(deleteVexaAccountData: true);
                yield return ViewControl.Ask(PopupCodes.LOGIN_EXPIRED);
                break;
            // LoginControl.Failed, -1000, lands here, for instance when a loading step fails after
            // Enter has opened the player. That half-loaded player is closed, but the remembered
            // account stays.
            default:
                // Nobody may lose an account over something that could not be loaded.
                UserControl.Close();
                // Without a remembered account there is nothing to try again with, so the flow
                // falls back to Main.
                if (!LoginControl.IsAccountExists)
                    break;
                PopupAnswer again = new(static done => ViewControl.OpenNetworkFailedPopup(NetworkHandler.lastErrorCode, done, null));
                yield return again;
                // A retry runs this whole step anew, including the queue.
                if (again.IsOk)
                    next.End(STATE.LoginAuto);
                break;
        }
    }
}
