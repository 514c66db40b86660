namespace Lumora;

// New accounts, and other ways into the present one. Whatever fails leaves what is remembered as it was.
public static partial class LoginControl
{
    /// <summary>Makes an account with a name of its own and remembers it; <see cref="LoginAuto"/> lets the player in.</summary>
    /// <param name="provider">A guest's or a member's.</param>
    /// <param name="platform">Where the player signed in, if anywhere.</param>
    /// <param name="idToken">What proves it.</param>
    /// <param name="nickname">How the player is called.</param>
    /// <param name="languageCode">The <see cref="Language"/> of player and texts.</param>
    /// <param name="callback">Gets 1000, or why the server refuses: the name is often the reason.</param>
    public static void CreateAuthentication(AuthProvider provider, SNSPlatformType platform, string? idToken, string nickname, short languageCode,
        Action<int>? callback)
    {
        Account.createAuthentication((handle, login) =>
        {
            if (login is null)
            {
                callback?.Invoke(CodeOf(handle));
                return;
            }
            // Until the new player comes in, the one before may still be found again.
            long before = Client.userObjectID;
            ClearAccount(deleteVexaAccountData: false);
            Client.userObjectID = before;
            // Also of a player who signed in elsewhere: the server lets them in so until they come by the other way.
            SetupAccount(login.provider, SNSPlatformType.NONE, login.userID, login.localPassword);
            LocaleControl.LanguageCode = languageCode;
            isCreatedNow = true;
            if (platform == SNSPlatformType.NONE)
                Account.createAccount(OnAnswer, provider, login.userID, login.localPassword, nickname, languageCode, VersionControl.TargetDevice);
            else
                Account.createSNSAccount(OnAnswer, login.provider, login.userID, login.localPassword, platform, idToken ?? "", nickname, languageCode,
                    VersionControl.TargetDevice);
        });

        void OnAnswer(NetworkHandler handle) => callback?.Invoke(handle.code);
    }

    /// <summary>Lets the player in by a sign-in elsewhere from now on.</summary>
    public static void ConnectSNS(SNSPlatformType platform, string account, string idToken, Action<int>? callback)
        => LoadingIndicator.While(Account.connectSNS(handle =>
        {
            if (handle.isSucceed)
                SetupAccount(AuthProvider.GUEST, platform, account, idToken);
            if (handle.code is -3124 or -3123)
                QuitWith(handle.code);
            else
                callback?.Invoke(handle.code);
        }, platform, idToken));

    /// <summary>The account service lets the guest in from now on.</summary>
    public static void ConnectVexaAccount(SNSLoginResult account, Action<int>? callback)
        => LoadingIndicator.While(Account.conversion(handle =>
        {
            if (handle.isSucceed)
                SetupAccount(AuthProvider.GUEST, SNSPlatformType.VEXA_ACCOUNT, account.account, account.token);
            callback?.Invoke(handle.code);
        }, account.token));

    /// <summary>Takes the sign-in elsewhere off the account, which is a guest's again.</summary>
    public static void DisconnectSNS(Action<bool>? callback)
        => LoadingIndicator.While(Account.disconnectSNSBegin((_, guest) =>
        {
            if (guest is null)
                callback?.Invoke(false);
            else
                LoadingIndicator.While(Account.disconnectSNSConfirm(handle => callback?.Invoke(handle.isSucceed && Remember(guest))));
        }));

    /// <summary>The same for the account service, whose tokens go when the server has agreed.</summary>
    public static void DisconnectVexaAccount(Action<bool>? callback)
        => LoadingIndicator.While(Account.disconnectVexaSSO((handle, guest) =>
        {
            if (guest is not null)
            {
                VexaAccountControl.DeleteVexaAccountData();
                callback?.Invoke(Remember(guest));
            }
            else if (handle.code is >= -3127 and <= -3125)
                ViewControl.OpenUnknownPopup($"ErrorCode - {handle.code}", () => callback?.Invoke(false));
            else if (handle.code == ResponseCode.AUTH_PROVIDER_FAIL)
                ViewControl.OpenDuplicateLoginPopup(static (_, _) =>
                {
                    ClearAccount(deleteVexaAccountData: true);
                    SystemControl.Reset();
                });
            else
                callback?.Invoke(false);
        }, LoginAccessToken));

    /// <summary>Moves the account onto another login: a guest becomes a member.</summary>
    /// <param name="provider">What the player will be.</param>
    /// <param name="platform">Where they signed in, if anywhere.</param>
    /// <param name="identity">The new address or name.</param>
    /// <param name="credential">The new password.</param>
    /// <param name="callback">Gets 1000 and what the server gives for it.</param>
    public static void ChangeAuth(AuthProvider provider, SNSPlatformType platform, string identity, string credential,
        Action<int, List<RecentProvide>?>? callback)
        => Change(LoginAccessToken, provider, platform, identity, credential, callback);

    /// <summary>Changes a member's address; the server checks the password.</summary>
    public static void ChangeEmail(string email, string password, Action<int>? callback)
        => Change(password, Provider, SNSPlatform, email, password, (code, _) => callback?.Invoke(code));

    public static void ChangePassword(string password, string newPassword, Action<int>? callback)
        => Change(password, Provider, SNSPlatform, AccountCode, newPassword, (code, _) => callback?.Invoke(code));

    private static void Change(string password, AuthProvider provider, SNSPlatformType platform, string identity, string credential,
        Action<int, List<RecentProvide>?>? callback)
    {
        if (!IsAccountExists || !IsLoginAvailable)
        {
            callback?.Invoke(Failed, null);
            return;
        }
        KeepNext(identity, credential);
        Account.changeAuthentication((handle, rewards) =>
        {
            if (handle.isSucceed)
                SetupAccount(provider, platform, identity, credential);
            else if (handle.status == NetworkHandler.STATUS.FailedAPI)
                ForgetNext();
            callback?.Invoke(handle.code, rewards);
        }, AuthObjectID, password, provider, identity, credential);
    }

    private static bool Remember(DisconnectResponse guest)
    {
        SetupAccount(AuthProvider.GUEST, SNSPlatformType.NONE, guest.accountCode, guest.accessToken);
        return true;
    }

    /// <summary>The account may hang between two logins now: only the support can tell.</summary>
    private static void QuitWith(int code) => ViewControl.OpenUnknownPopup($"ErrorCode - {code}", SystemControl.Quit);
}
