using System.Collections;
using System.Text;
using System.Text.Json;
using static Ext.Kiln3D.KilnExtension;

namespace Lumora;

// How a question gets to the service, and what is said when no good answer comes.
public static partial class VexaAccountControl
{
    private const int TimedOut = 1007;

    /// <summary>The notice for each refusal that has one.</summary>
    private static readonly Dictionary<long, int> Notices = new()
    {
        [VexaCode.INVALID_ID_FORMAT] = 1008,
        [VexaCode.INVALID_PASSWORD_FORMAT] = 1009,
        [VexaCode.INVALID_EMAIL_FORMAT] = 1010,
        [VexaCode.ID_ALREADY_EXISTS] = 1011,
        [VexaCode.EMAIL_ALREADY_EXISTS] = 1012,
        [VexaCode.ID_OR_PASSWORD_IS_INCORRECT] = 1013,
        [VexaCode.TOO_MANY_TRIES] = 1041,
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

    private static VexaAccount.Question NextToken => VexaAccount.RefreshToken(RefreshToken);

    private static IEnumerator Ask<T>(VexaAccount.Question question, Action<T?> answer) where T : VexaAccountEntity => Ask(_ => question, "", answer);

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
                yield return Tell(TimedOut);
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
                    yield return Tell(PopupCodes.LOGIN_EXPIRED);
                    Leave();
                    break;
                case VexaCode.LOGIN_FAILED_NOT_FOUND_ACCOUNT when LoginControl.IsVexaAccount:
                    // The player may still be there: the title finds out.
                    DeleteVexaAccountData();
                    LoginControl.SetupAccount(AuthProvider.GUEST, SNSPlatformType.NONE, LoginControl.AccountCode, "");
                    SystemControl.Reset();
                    break;
                case { } code when Notices.TryGetValue(code, out int notice):
                    yield return Tell(notice);
                    break;
                case null when AppFolders.IsFull:
                    yield return new PopupAnswer(done => ViewControl.OpenClientStorageErrorPopup((int)response.responseCode, done, null));
                    break;
                default:
                    yield return Flow.Of(done => ViewControl.OpenUnknownPopup($"Code {reply?.code ?? response.responseCode}", done));
                    break;
            }
            break;
        }
        answer(null);
    }

    /// <summary>Whoever waits for a login covers the screen meanwhile.</summary>
    private static PopupAnswer Tell(int notice)
    {
        LoadingIndicator.Complete();
        return ViewControl.Ask(notice);
    }

    /// <summary>Gets the next token. It is remembered where it is the player's login; whoever only wants to link keeps the one that they have.</summary>
    private static IEnumerator Renew(Action<string> answer) => Ask<VexaAccountEntity<TokenInfo>>(NextToken, reply =>
    {
        if (reply?.info is not { } tokens)
            return;
        RefreshToken = tokens.refresh_token;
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
