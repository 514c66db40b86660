namespace Lumora;

/// <summary>
/// Who the player is to the server. Each login ends in the same way: the server's answer opens the player
/// (<see cref="UserControl"/>), then all that belongs to them is loaded, and the caller gets one code.
/// </summary>
public static partial class LoginControl
{
    /// <summary>This machine knows no account, a sign-in elsewhere failed, or something of the player could not be loaded.</summary>
    public const int Failed = -1000;

    /// <param name="code">1000 when the player is in.</param>
    /// <param name="list">What the login brought.</param>
    public delegate void LoginCallback(int code, List<ProvideControl.Data>? list);

    public static bool IsOpened { get; private set; }

    public static bool IsLogined => UserControl.IsOpened && !UserControl.IsGuest;

    /// <summary>The account was made in this run.</summary>
    public static bool isCreatedNow { get; private set; }

    /// <summary>The player begins anew: the title asks for another name, and nothing else is kept.</summary>
    public static bool ResetCard { get; set; }

    /// <summary>When the account was made; the smallest date when nobody knows.</summary>
    public static DateTime createdAt { get; private set; }

    /// <summary>The player came to the game today.</summary>
    public static bool IsFirstDay => createdAt.Date == TimeControl.CurrentTime.Date;

    // How long names and passwords may be. The game configuration may change these at every login.
    public static int NicknameMinLength { get; set; } = 2;

    public static int NicknameMaxLength { get; set; } = 12;

    public static int PasswordMinLength { get; set; } = 6;

    public static int PasswordMaxLength { get; set; } = 20;

    public static int VexaAccountID_MinLength { get; set; } = 6;

    public static int VexaAccountID_MaxLength { get; set; } = 20;

    public static void Open()
    {
        Close();
        IsOpened = true;
        ShareEarlierLogin();
        SetBgmSound();
        SetEffectSound();
    }

    public static void Close()
    {
        IsOpened = isCreatedNow = ResetCard = false;
        createdAt = default;
        SequentialLoginData = null;
    }

    /// <summary>Logs in with what this machine remembers.</summary>
    public static void LoginAuto(LoginCallback? callback)
    {
        if (SNSPlatform != SNSPlatformType.NONE)
            SignIn(SNSPlatform, isAutoLogin: true, canRenew: true, callback);
        else if (IsMembership && LoginAccessToken.Length == 0)
            // The password can't be read any more, but the player knows it.
            callback?.Invoke(ResponseCode.AUTH_PROVIDER_FAIL, null);
        else if (IsAccountExists)
            Login(Provider, AccountCode, LoginAccessToken, isAutoLogin: true, callback);
        else
            callback?.Invoke(Failed, null);
    }

    /// <summary>Logs a guest or a member in.</summary>
    /// <param name="provider">Which of them it is.</param>
    /// <param name="accountCode">The name that the server gave, or the address.</param>
    /// <param name="credential">The password.</param>
    /// <param name="isAutoLogin">Both are remembered already, and forgotten if the server knows no such login.</param>
    /// <param name="callback">Gets -5002 when there is no such player.</param>
    public static void Login(AuthProvider provider, string accountCode, string credential, bool isAutoLogin, LoginCallback? callback)
    {
        if (accountCode.Length == 0 || credential.Length == 0)
        {
            Refuse(ResponseCode.NOT_EXIST_AUTH_INFO);
            return;
        }
        Account.login((handle, answer) =>
        {
            if (answer is null)
            {
                Refuse(CodeOf(handle));
                return;
            }
            if (isAutoLogin)
                ForgetNext();
            else
                SetupAccount(provider, SNSPlatformType.NONE, accountCode, credential);
            Enter(answer, callback);
        }, provider, accountCode, credential, isCreatedNow, language: -1, isUpdateAccessToken: false);

        void Refuse(int code)
        {
            bool isUnknown = code is ResponseCode.NOT_EXIST_USER or ResponseCode.NOT_EXIST_AUTH_INFO or ResponseCode.INVALID_EMAIL_EXPRESSION;
            if (isAutoLogin)
                UserControl.Close();
            if (isAutoLogin && (isUnknown || code == ResponseCode.AUTH_PROVIDER_FAIL))
                LoginOtherwise(code, callback);
            else
                callback?.Invoke(isUnknown ? ResponseCode.NOT_EXIST_USER : code, null);
        }
    }

    /// <summary>Logs in again for a new access token, which comes with the answer. The player stays as they are.</summary>
    public static void UpdateAccessToken(Action<int> callback)
    {
        if (!IsAccountExists || !IsLogined)
            callback(Failed);
        else if (SNSPlatform != SNSPlatformType.NONE)
            Account.loginSNS(OnAnswer, SNSPlatform, LoginAccessToken, LocaleControl.LanguageCode);
        else
            Account.login(OnAnswer, Provider, AccountCode, LoginAccessToken, isCreatedNow, LocaleControl.LanguageCode, isUpdateAccessToken: true);

        void OnAnswer(NetworkHandler handle, LoginResponse? answer)
        {
            if (answer is null)
            {
                UserControl.Close();
                callback(Failed);
                return;
            }
            isCreatedNow = false;
            Take(answer);
            callback(GameControl.Succeeded);
        }
    }

    /// <summary>Why there is no record. An answer that lacks it is no success.</summary>
    private static int CodeOf(NetworkHandler handle) => handle.isSucceed ? Failed : handle.code;

    /// <summary>The server has let the player in.</summary>
    private static void Enter(LoginResponse answer, LoginCallback? callback)
    {
        Take(answer);
        UserControl.Open(answer.player);
        LoadSession(callback);
    }

    private static void Take(LoginResponse answer)
    {
        AuthObjectID = answer.authObjectID;
        KeepGuest();
        createdAt = answer.createdAt > 0 ? answer.createdAt.MsToDateTime() : DateTime.MinValue;
        PlaytimeAttendanceControl.BeginDay(answer.playTimeTakeable, answer.playTimeStatus);
    }
}
