using System.Collections;
using System.Text;
using System.Text.Json;
using static Ext.Kiln3D.KilnExtension;

namespace Lumora;

/// <summary>
/// The account service, as the game uses it. Whatever goes wrong has been said when an answer comes; a token that has run out
/// is renewed on the way, once for each question.
/// </summary>
public static class VexaAccountControl
{
    private const string RefreshTokenKey = "rodtlsxhzmswjdqh";
    private const int TimedOut = 1007, GiftSent = 1029;

    /// <summary>The notice for each refusal that has one.</summary>
    private static readonly Dictionary<long, int> Notices = new()
    {
        [VexaCode.INVALID_ID_FORMAT] = 1008,
        [VexaCode.INVALID_PASSWORD_FORMAT] = 1009,
        [VexaCode.INVALID_EMAIL_FORMAT] = 1010,
        [VexaCode.ID_ALREADY_EXISTS] = 1011,
        [VexaCode.EMAIL_ALREADY_EXISTS] = 1012,
        [VexaCode.ID_OR_PASSWORD_IS_INCORRECT] = 1013,
        [VexaCode.EMAIL_COULD_NOT_BE_SENT] = 1014,
        [VexaCode.VERIFICATION_CODE_IS_INVALID] = 1015,
        [VexaCode.LOGIN_FAILED_NOT_FOUND_ACCOUNT] = 1034,
        [VexaCode.LOGIN_FAILED_NOT_VERIFY_EMAIL] = 1028,
        [VexaCode.LOGIN_FAILED_NOT_FOUND_EMAIL] = 1027,
        [VexaCode.UNSIGNED_ID] = 1025,
        [VexaCode.SIGNED_ACCOUNT] = 1024,
        [VexaCode.VERIFY_CODE_EXPIRED] = 1040,
        [VexaCode.PARAMETER_ERROR] = 1020,
    };

    /// <summary>Guests are invited in the lobby.</summary>
    public static bool _isVexaAccountJoinEventPopup { get; set; }

    /// <summary>The account that has signed in; null before.</summary>
    public static VexaAccountInfo? Info { get; private set; }

    /// <summary>There is a gift for the link, which nobody has taken.</summary>
    public static bool GetEnableReward => LoginControl.IsVexaAccount && Info is { enable_reward: 1 };

    public static void Close() => Info = null;

    public static Flow<bool> CreateAccount(string id, string password) => Do(VexaAccount.CreateAccount(id, password));

    /// <returns>How far the account is; null when that cannot be said.</returns>
    public static Flow<VexaAccountState?> AccountStateCheck(string id, string password)
        => Flow.Run<VexaAccountState?>(flow => Ask<VexaAccountStateEntity>(_ => VexaAccount.AccountStateCheck(id, password), "", reply => flow.End(reply?.data)));

    public static Flow<bool> InsertInfo(string id, string password, string email, bool isMailing) => Do(VexaAccount.InsertInfo(id, password, email, isMailing));

    public static Flow<bool> CertificateEmailCode(string email, string code) => Do(VexaAccount.CertificateEmailCode(email, code));

    public static Flow<bool> RefreshCertificateEmailCode(string id, string password) => Do(VexaAccount.RefreshCertificateEmailCode(id, password));

    public static Flow<bool> FindID(string email) => Do(VexaAccount.FindID(email));

    public static Flow<bool> FindPassword(string email) => Do(VexaAccount.FindPassword(email));

    /// <summary>Signs in. The game logs in as before until somebody tells <see cref="LoginControl"/> otherwise.</summary>
    public static Flow<SNSLoginResult> Login(string id, string password) => Flow.Run<SNSLoginResult>(flow => SignIn(flow, VexaAccount.Login(id, password)), otherwise: new());

    /// <summary>Signs in with what this machine remembers.</summary>
    /// <param name="isRenewed">With a new token in any case: the game's server has refused the old one.</param>
    /// <param name="callback">Gets the result, also after a failure.</param>
    public static Flow<SNSLoginResult> LoginAgain(bool isRenewed, Action<SNSLoginResult>? callback = null) => Flow.Run(
        flow => isRenewed ? SignIn(flow, VexaAccount.RefreshToken(Secrets.Get(RefreshTokenKey) ?? "")) : Look(flow, LoginControl.LoginAccessToken), callback, otherwise: new SNSLoginResult());

    /// <summary>Tells whether the player wants mail.</summary>
    public static Flow<bool> UpdateInfo(bool isMailing) => Flow.Run<bool>(flow => Ask<VexaAccountEntity>(token => VexaAccount.UpdateInfo(token, isMailing), LoginControl.LoginAccessToken, reply =>
    {
        if (reply is not null)
            Info!.mailing = isMailing;
        flow.End(reply is not null);
    }));

    /// <summary>The player's game and the account belong together from now on.</summary>
    public static void SetLinked(bool hasGift)
    {
        if (Info is null)
            return;
        (Info.is_linked, Info.enable_reward) = (true, hasGift ? 1 : 0);
        TellOfGift();
    }

    /// <summary>Takes the gift for the link, which comes with the mail.</summary>
    public static void RequestVexaAccountReward(Action<bool>? callback)
    {
        if (!GetEnableReward)
        {
            callback?.Invoke(false);
            return;
        }
        LoadingIndicator.While(Account.requestReward(handle =>
        {
            Info!.enable_reward = 0;
            TellOfGift();
            if (handle.isSucceed)
                ViewControl.OpenLocalePopup(GiftSent, _ => callback?.Invoke(true));
            else
                callback?.Invoke(false);
        }, "sso"));
    }

    /// <summary>Forgets the sign-in on this machine.</summary>
    public static void DeleteVexaAccountData()
    {
        Secrets.Delete(RefreshTokenKey);
        Info = null;
    }

    private static void TellOfGift() => BroadcastTunnel<string, object[]>.Notify("com.vexmoor.account.user.vexaidreward", null);

    private static Flow<bool> Do(VexaAccount.Question question) => Flow.Run<bool>(flow => Ask<VexaAccountEntity>(_ => question, "", reply =>
    {
        OpenLetter(reply?.message);
        flow.End(reply is not null);
    }));

    /// <summary>Letters lie in the player's folder, where they can be read at once.</summary>
    private static void OpenLetter(string? name)
    {
        if (!string.IsNullOrEmpty(name) && Path.Combine(VexaLetters.Folder, Path.GetFileName(name)) is var path && File.Exists(path))
            Browser.OpenFile(path);
    }

    private static IEnumerator SignIn(Flow<SNSLoginResult> flow, VexaAccount.Question question)
    {
        TokenInfo? tokens = null;
        yield return CoroutineTaskManager.AddTask(Ask<VexaAccountEntity<TokenInfo>>(_ => question, "", reply => tokens = reply?.info));
        if (tokens is null)
            yield break;
        Secrets.Set(RefreshTokenKey, tokens.refresh_token);
        yield return CoroutineTaskManager.AddTask(Look(flow, tokens.access_token));
    }

    /// <summary>Reads whose token it is.</summary>
    private static IEnumerator Look(Flow<SNSLoginResult> flow, string token) => Ask<VexaAccountEntity<VexaAccountInfo>>(present =>
    {
        token = present;
        return VexaAccount.GetInfo(token);
    }, token, reply =>
    {
        if (reply?.info is not { } info)
            return;
        Info = info;
        TellOfGift();
        flow.End(new() { account = info.email, token = token });
    });

    /// <summary>The task of one question.</summary>
    /// <param name="make">Gets the token as it is by then.</param>
    /// <param name="token">Empty where the question needs none.</param>
    /// <param name="answer">Gets null when there is no answer that anybody could use.</param>
    private static IEnumerator Ask<T>(Func<string, VexaAccount.Question> make, string token, Action<T?> answer) where T : VexaAccountEntity
    {
        for (bool canRenew = token.Length > 0; ;)
        {
            ResponseData? response = null;
            yield return LoadingIndicator.While(CoroutineTaskManager.AddTask(VexaAccount.Send(make(token), it => response = it))!);
            if (response is null or { isTimeOut: true })
            {
                yield return ViewControl.Ask(TimedOut);
                break;
            }
            if (response.isNetworkError)
            {
                PopupAnswer again = new(ViewControl.OpenNetworkNotConnectedPopup);
                yield return again;
                if (again.IsOk)
                    continue;
                break;
            }
            T? reply = response.isSuccess ? Read<T>(response.response_byte) : null;
            switch (reply?.code)
            {
                case VexaCode.OK or VexaCode.IS_NOT_IN_THE_PROCESS_OF_SIGN_IN:
                    answer(reply);
                    yield break;
                case VexaCode.ACCESS_TOKEN_EXPIRED when canRenew:
                    canRenew = false;
                    string? renewed = null;
                    yield return CoroutineTaskManager.AddTask(Renew(it => renewed = it));
                    if (renewed is null)
                        break;
                    token = renewed;
                    continue;
                case VexaCode.ACCESS_TOKEN_EXPIRED or VexaCode.REFRESH_TOKEN_EXPIRED or VexaCode.TOKEN_VERITY_FAILED:
                    yield return ViewControl.Ask(PopupCodes.LOGIN_EXPIRED);
                    Leave();
                    break;
                case { } code when Notices.TryGetValue(code, out int notice):
                    yield return ViewControl.Ask(notice);
                    break;
                default:
                    yield return Flow.Of(done => ViewControl.OpenUnknownPopup($"Code {reply?.code ?? response.responseCode}", done));
                    break;
            }
            break;
        }
        answer(null);
    }

    /// <summary>Gets the next token. It is remembered where it is the player's login; whoever only wants to link keeps the one that they have.</summary>
    private static IEnumerator Renew(Action<string> answer) => Ask<VexaAccountEntity<TokenInfo>>(_ => VexaAccount.RefreshToken(Secrets.Get(RefreshTokenKey) ?? ""), "", reply =>
    {
        if (reply?.info is not { } tokens)
            return;
        Secrets.Set(RefreshTokenKey, tokens.refresh_token);
        if (LoginControl.IsVexaAccount)
            LoginControl.SetupAccount(AuthProvider.GUEST, SNSPlatformType.VEXA_ACCOUNT, LoginControl.AccountCode, tokens.access_token);
        answer(tokens.access_token);
    });

    /// <summary>The sign-in is over. A player who logs in otherwise loses nothing.</summary>
    private static void Leave()
    {
        if (!LoginControl.IsVexaAccount)
        {
            DeleteVexaAccountData();
            return;
        }
        LoginControl.ClearAccount(deleteVexaAccountData: true);
        SystemControl.Reset();
    }

    private static T? Read<T>(byte[] json) where T : class
    {
        try
        {
            return Json.Read<T>(Encoding.UTF8.GetString(json));
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
