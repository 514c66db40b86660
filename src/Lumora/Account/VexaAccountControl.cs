using System.Collections;

namespace Lumora;

/// <summary>
/// The account service, as the game uses it. Whatever goes wrong has been said when an answer comes; a token that has run out
/// is renewed on the way, once for each question.
/// </summary>
public static partial class VexaAccountControl
{
    internal const string RefreshTokenKey = "rodtlsxhzmswjdqh";

    private const int GiftSent = 1029, GiftTaken = 40103213;

    /// <summary>Guests are invited in the lobby.</summary>
    public static bool _isVexaAccountJoinEventPopup { get; set; }

    /// <summary>The account that has signed in; null before.</summary>
    public static VexaAccountInfo? Info { get; private set; }

    /// <summary>The last one that the service has written; null while there is none on this machine.</summary>
    public static Letter? Letter { get; private set; }

    private static string RefreshToken
    {
        get => Secrets.Get(LocalServer.KeyOf(RefreshTokenKey)) ?? "";
        set => Secrets.Set(LocalServer.KeyOf(RefreshTokenKey), value);
    }

    /// <summary>There is a gift for the link, which nobody has taken.</summary>
    public static bool GetEnableReward => LoginControl.IsVexaAccount && Info is { enable_reward: 1 };

    public static void Close() => (Info, Letter) = (null, null);

    public static Flow<bool> CreateAccount(string id, string password) => Do(VexaAccount.CreateAccount(id, password));

    /// <returns>How far the account is; null when that cannot be said.</returns>
    public static Flow<VexaAccountState?> AccountStateCheck(string id, string password)
        => Flow.Run<VexaAccountState?>(flow => Ask<VexaAccountStateEntity>(VexaAccount.AccountStateCheck(id, password), reply => flow.End(reply?.data)));

    public static Flow<bool> InsertInfo(string id, string password, string email, bool isMailing) => Do(VexaAccount.InsertInfo(id, password, email, isMailing));

    public static Flow<bool> CertificateEmailCode(string email, string code) => Do(VexaAccount.CertificateEmailCode(email, code));

    public static Flow<bool> RefreshCertificateEmailCode(string id, string password) => Do(VexaAccount.RefreshCertificateEmailCode(id, password));

    public static Flow<bool> FindID(string email) => Do(VexaAccount.FindID(email));

    public static Flow<bool> FindPassword(string email) => Do(VexaAccount.FindPassword(email));

    /// <summary>Signs in. The game logs in as before until somebody tells <see cref="LoginControl"/> otherwise.</summary>
    public static Flow<SNSLoginResult> Login(string id, string password)
        => Flow.Run<SNSLoginResult>(flow => SignIn(flow, VexaAccount.Login(id, password)), otherwise: new());

    /// <summary>Signs in with what this machine remembers.</summary>
    /// <param name="isRenewed">With a new token in any case: the game's server has refused the old one.</param>
    /// <param name="callback">Gets the result, also after a failure.</param>
    public static Flow<SNSLoginResult> LoginAgain(bool isRenewed, Action<SNSLoginResult>? callback = null)
        => Flow.Run(flow => isRenewed ? SignIn(flow, NextToken) : Look(flow, LoginControl.LoginAccessToken), callback, otherwise: new SNSLoginResult());

    /// <summary>Tells whether the player wants mail.</summary>
    public static Flow<bool> UpdateInfo(bool isMailing)
        => Flow.Run<bool>(flow => Ask<VexaAccountEntity>(token => VexaAccount.UpdateInfo(token, isMailing), LoginControl.LoginAccessToken, reply =>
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
            {
                ViewControl.OpenLocalePopup(GiftSent, _ => callback?.Invoke(true));
                return;
            }
            Toast.Show(GiftTaken);
            callback?.Invoke(false);
        }, "sso"));
    }

    /// <summary>Forgets the sign-in on this machine.</summary>
    public static void DeleteVexaAccountData()
    {
        Secrets.Delete(LocalServer.KeyOf(RefreshTokenKey));
        Info = null;
    }

    private static void TellOfGift() => BroadcastTunnel<string, object[]>.Notify("com.vexmoor.account.user.vexaidreward", null);

    private static Flow<bool> Do(VexaAccount.Question question) => Flow.Run<bool>(flow => Ask<VexaAccountEntity>(question, reply =>
    {
        if (reply?.message is { Length: > 0 } name)
            Letter = Letter.Read(name);
        flow.End(reply is not null);
    }));

    private static IEnumerator SignIn(Flow<SNSLoginResult> flow, VexaAccount.Question question)
    {
        TokenInfo? tokens = null;
        yield return CoroutineTaskManager.AddTask(Ask<VexaAccountEntity<TokenInfo>>(question, reply => tokens = reply?.info));
        if (tokens is null)
            yield break;
        RefreshToken = tokens.refresh_token;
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
}
