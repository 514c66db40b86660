/*
 * Lets players in by a token of the account service and ties that token to a player. SignedIn
 * stands before each use of a platform and token: it turns them into the linked row or refuses.
 * From there the calls go on with the ordinary account code, LetIn and createAccount, which also
 * decide whom Me means.
 */
namespace Lumora.Server.Calls;

// Players who sign in with the account service. Sign-ins at other companies are refused: this server knows none of them.
public sealed partial class Account
{
    private const int AccountService = 3;
    private const string ServiceGift = "sso";

    private readonly VexaLinks links = new(call);

    /// <summary>
    /// Built anew for each throw, so that no two calls share one exception and its stack trace.
    /// </summary>
    private static Refusal Unknown => new(ResponseCode.UNKNOWN_SNS_CHANNEL_TYPE);

    /// <summary>Whether the sign-in has a player here.</summary>
    [OpenCall]
    public object checkSNS(short platform, [Secret] string token) => new { isSigned = SignedIn(platform, token).Player != 0 };

    [OpenCall]
    public LoginResponse loginSNS(short platform, [Secret] string token, Channel channel, string version, short language)
    {
        // A row whose Player is 0 is a sign-in that has no player here yet.
        VexaRow account = SignedIn(platform, token);
        if (account.Player == 0)
            throw new Refusal(ResponseCode.NOT_EXIST_USER);
        links.Use(account);
        // LetIn reports the number of a login, which the row is not asked for, so it is looked up
        // by the player.
        return LetIn(accounts.FindLogin(account.Player), account.Player, channel, language);
    }

    [OpenCall]
    public void createSNSAccount(
        AuthProvider provider, string userID, [Secret] string password, short platform, [Secret] string token,
        string nickname, Language language, Channel channel)
    {
        // Comes first so that a refused sign-in leaves no account behind. The link comes last,
        // because Me is the new player only once createAccount has entered and set it up.
        VexaRow account = SignedIn(platform, token);
        createAccount(provider, userID, password, nickname, language, channel);
        links.Add(account, Me.objectID);
    }

    /// <summary>The account service lets the guest in from now on.</summary>
    public void conversion(short platform, [Secret] string token) => links.Add(SignedIn(platform, token), Me.objectID);

    public void connectSNS(short platform, [Secret] string token) => conversion(platform, token);

    /// <returns>How the player, a guest again, logs in.</returns>
    public DisconnectResponse disconnectVexaSSO([Secret] string token)
        => links.Has(Me.objectID) ? links.Leave(Me.objectID) : throw new Refusal(ResponseCode.VEXA_SSO_ALREADY_UNLINKED);

    public DisconnectResponse disconnectSNSBegin() => throw Unknown;

    public void disconnectSNSConfirm() => throw Unknown;

    public object checkVexaSSOReward([Secret] string token) => new { enable_reward = IsServiceGiftOpen ? 1 : 0 };

    /// <summary>It comes with the mail.</summary>
    public void requestReward(string type)
    {
        if (type != ServiceGift || !IsServiceGiftOpen)
            throw new Refusal(ResponseCode.NOT_AVAILABLE_PRODUCT);
        // The gift is noted in the player's state before the letter goes out.
        call.Player.Account.Gifts.Add(AccountState.Linked);
        new Letters(call).SendForLink();
    }

    /// <summary>
    /// Both must hold at the time of asking: a player who has undone the link is not offered the
    /// gift.
    /// </summary>
    private bool IsServiceGiftOpen => links.Has(Me.objectID) && call.Player.Account.IsOpen(AccountState.Linked);

    /// <summary>
    /// Find is reached only with platform 3 and a token that is not empty.
    /// </summary>
    private VexaRow SignedIn(short platform, string token) => platform == AccountService && token.Length > 0 ? links.Find(token) : throw Unknown;
}
