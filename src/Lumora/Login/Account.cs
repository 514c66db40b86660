namespace Lumora;

/// <summary>The server's commands about who somebody is and what others see of them.</summary>
public sealed class Account : ICommand<Account>
{
    private sealed record SignedAnswer(bool isSigned);

    private sealed record RewardAnswer(int enable_reward);

    private sealed record UserAnswer(Player? user, string nickname);

    /// <summary>Makes a login for a guest; the account follows with a name.</summary>
    public static NetworkHandler createAuthentication(Action<NetworkHandler, Authentication?>? callback) => Call(callback, isAnonymous: true);

    public static NetworkHandler createAccount(Action<NetworkHandler>? callback, AuthProvider provider, string userID, string password, string nickname,
        short language, Channel channel)
        => Call(callback, [provider, userID, password, nickname, language, (short)channel], isAnonymous: true);

    /// <summary>The same for a player who signed in elsewhere.</summary>
    public static NetworkHandler createSNSAccount(Action<NetworkHandler>? callback, AuthProvider provider, string userID, string password,
        SNSPlatformType platform, string idToken, string nickname, short language, Channel channel)
        => Call(callback, [provider, userID, password, platform, idToken, nickname, language, (short)channel], isAnonymous: true);

    /// <param name="callback">Gets the answer; null when the server refused.</param>
    /// <param name="provider">How the player identifies.</param>
    /// <param name="userID">The name of the login.</param>
    /// <param name="password">Its password.</param>
    /// <param name="immediately">The account was made in this run.</param>
    /// <param name="language">The language of the texts; -1 for the one that the account has.</param>
    /// <param name="isUpdateAccessToken">It renews a token, and others wait for it.</param>
    public static NetworkHandler login(Action<NetworkHandler, LoginResponse?>? callback, AuthProvider provider, string userID, string password,
        bool immediately, short language, bool isUpdateAccessToken)
        => Call(loginResult(callback), [provider, userID, password, (short)VersionControl.TargetDevice, AppConfig.Version, immediately, language],
            isAnonymous: true, isFront: isUpdateAccessToken);

    public static NetworkHandler loginSNS(Action<NetworkHandler, LoginResponse?>? callback, SNSPlatformType platform, string idToken, short language)
        => Call(loginResult(callback), [platform, idToken, (int)VersionControl.TargetDevice, AppConfig.Version, language], isAnonymous: true);

    /// <summary>Asks whether somebody who signed in elsewhere has an account here.</summary>
    public static NetworkHandler checkSNS(Action<NetworkHandler, bool>? callback, SNSPlatformType platform, string idToken)
        => Call<SignedAnswer>((handle, answer) => callback?.Invoke(handle, answer?.isSigned ?? false), [platform, idToken], isAnonymous: true);

    /// <summary>Has the server send a new token.</summary>
    public static NetworkHandler refreshAccessToken(Action<NetworkHandler>? callback) => Call(callback);

    /// <summary>Tells the server that a new token has come, if one has, and uses it from then on.</summary>
    /// <param name="callback">Runs in any case.</param>
    public static void ApplyAccessToken(Action<NetworkHandler?> callback)
    {
        if (!Client.isRefreshAccessToken)
        {
            callback(null);
            return;
        }
        Client.isRefreshAccessToken = false;
        applyAccessToken(handle =>
        {
            Client.accessToken = Client.accessTokenNext;
            callback(handle);
        }).setExternalOption(ApiExceptControl.FLAG_KEEP_TOKEN);
    }

    /// <summary>Deletes the account.</summary>
    public static NetworkHandler leave(Action<NetworkHandler>? callback, AuthProvider provider, string userID, string password) =>
        Call(callback, [provider, userID, password]);

    /// <summary>The player logs in with another name or password from now on.</summary>
    /// <param name="callback">Gets what the server gives for it.</param>
    /// <param name="authObjectID">The number of the login.</param>
    /// <param name="password">Its password until now.</param>
    /// <param name="provider">How the player identifies from now on.</param>
    /// <param name="userID">The new name.</param>
    /// <param name="newPassword">The new password.</param>
    public static NetworkHandler changeAuthentication(Action<NetworkHandler, List<RecentProvide>?>? callback, long authObjectID, string password,
        AuthProvider provider, string userID, string newPassword)
        => Call(callback, [authObjectID, password, provider, userID, newPassword, VersionControl.TargetDevice]);

    public static NetworkHandler connectSNS(Action<NetworkHandler>? callback, SNSPlatformType platform, string idToken) => Call(callback, [platform, idToken]);

    /// <summary>Gives the guest's login that stays when the other one has gone; that goes with <see cref="disconnectSNSConfirm"/>.</summary>
    public static NetworkHandler disconnectSNSBegin(Action<NetworkHandler, DisconnectResponse?>? callback) => Call(callback);

    public static NetworkHandler disconnectSNSConfirm(Action<NetworkHandler>? callback) => Call(callback);

    /// <summary>The account service lets the guest in from now on.</summary>
    public static NetworkHandler conversion(Action<NetworkHandler>? callback, string idToken) => Call(callback, [SNSPlatformType.VEXA_ACCOUNT, idToken]);

    public static NetworkHandler disconnectVexaSSO(Action<NetworkHandler, DisconnectResponse?>? callback, string idToken) => Call(callback, [idToken]);

    /// <summary>Asks whether something is given for the account service.</summary>
    public static NetworkHandler checkVexaSSOReward(Action<NetworkHandler, bool>? callback, string idToken)
        => Call<RewardAnswer>((handle, answer) => callback?.Invoke(handle, answer?.enable_reward == 1), [idToken]);

    public static NetworkHandler requestReward(Action<NetworkHandler>? callback, string rewardType) => Call(callback, [rewardType]);

    /// <summary>Tells how far the rewards for the time played have come.</summary>
    public static NetworkHandler savePlayTime(int takeable, int status) => Call(null, [takeable, status]);

    public static NetworkHandler getUserData(Action<NetworkHandler, Player?>? callback) => Call<UserAnswer>((handle, answer) =>
    {
        if (answer?.user is { } player)
        {
            player.nickname = answer.nickname;
            Client.userObjectID = player.objectID;
        }
        callback?.Invoke(handle, answer?.user);
    });

    public static NetworkHandler getUserDataWithNickname(Action<NetworkHandler, User?>? callback, string nickname) => Call(callback, [nickname]);

    public static NetworkHandler isValidNickname(Action<NetworkHandler>? callback, string nickname) => Call(callback, [nickname]);

    public static NetworkHandler changeNickname(Action<NetworkHandler>? callback, string nickname) => Call(callback, [nickname]);

    public static NetworkHandler changeLanguage(Action<NetworkHandler>? callback, short language) => Call(callback, [language]);

    public static NetworkHandler changeProfileImage(Action<NetworkHandler>? callback, int picture) => Call(callback, [picture]);

    public static NetworkHandler buyProfileImage(Action<NetworkHandler>? callback, int picture) => Call(callback, [picture], ignoreAsset: true);

    public static NetworkHandler getBuyProfileImage(Action<NetworkHandler, List<int>?>? callback) => Call(callback, ignoreAsset: true);

    /// <summary>The card by which somebody presents themselves.</summary>
    public static NetworkHandler getMyInfo(Action<NetworkHandler, PlayerInfo?>? callback, long player) => Call(callback, [player]);

    public static NetworkHandler changeMyInfo(Action<NetworkHandler>? callback, PlayerInfoCategory category, long number, string text) =>
        Call(callback, [category, number, text]);

    public static NetworkHandler getStatistics(Action<NetworkHandler, List<StatisticsInfo>?>? callback, long player) => Call(callback, [player]);

    public static NetworkHandler setStatistics(Action<NetworkHandler>? callback, StatisticsInfoType type, string target, int value) =>
        Call(callback, [type, target, value]);

    /// <summary>Players whose names contain the text.</summary>
    public static NetworkHandler searchUser(Action<NetworkHandler, List<SearchUserInfo>?>? callback, string nickname) => Call(callback, [nickname]);

    public static NetworkHandler getUserMusicContentsStatus(Action<NetworkHandler, List<MusicContentInfo>?>? callback) => Call(callback);

    public static NetworkHandler unlockUserMusicContents(Action<NetworkHandler, MusicContentInfo?>? callback, short contentsCode, short type) =>
        Call(callback, [contentsCode, type]);

    /// <summary>The lobby backgrounds that the player has.</summary>
    public static NetworkHandler getMyLobbyBgList(Action<NetworkHandler, List<MyLobbyBgContext>?>? callback) => Call(callback);

    public static NetworkHandler changeMyLobbyBg(Action<NetworkHandler>? callback, short background) => Call(callback, [background]);

    public static NetworkHandler changeLobbyBgList(Action<NetworkHandler>? callback, int background, bool isEquipped) =>
        Call(callback, [background, isEquipped]);

    private static NetworkHandler applyAccessToken(Action<NetworkHandler> callback) => Call(callback);

    /// <summary>The calls that follow are those of the player who has logged in.</summary>
    private static Action<NetworkHandler, LoginResponse?> loginResult(Action<NetworkHandler, LoginResponse?>? callback) => (handle, answer) =>
    {
        if (answer is not null)
        {
            (answer.player.specialUserCode, answer.player.nickname, answer.player.userType) = (answer.specialUserCode, answer.nickname, answer.userType);
            Client.userObjectID = answer.player.objectID;
        }
        callback?.Invoke(handle, answer);
    };
}
