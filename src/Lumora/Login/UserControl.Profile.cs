namespace Lumora;

// What the player asks the server to change. It changes here when the server has agreed.
public static partial class UserControl
{
    public static void ValidNickname(string nickname, Action<int>? callback) => Ask(answer => Account.isValidNickname(answer, nickname), null, callback);

    public static void ChangeNickname(string nickname, Action<int>? callback) => Ask(answer => Account.changeNickname(answer, nickname), () =>
    {
        Nickname = nickname;
        if (NicknameChanger > 0)
            NicknameChanger--;
        else
            DecreaseDiamond(NicknameChangeDiamondCost);
    }, callback);

    /// <param name="language">A <see cref="Lumora.Language"/>; the texts follow.</param>
    /// <param name="callback">Told how it went.</param>
    public static void ChangeLanguage(short language, Action<int>? callback) => Ask(answer => Account.changeLanguage(answer, language), () =>
    {
        Language = (Language)language;
        BroadcastTunnel<string, object[]>.Notify("com.vexmoor.topview.text", null);
    }, callback);

    public static void ChangeProfileImage(ProfileControl.Data profile, Action<int>? callback) => ChangeProfileImage(profile.Code, callback);

    /// <summary>Takes the artist's own picture.</summary>
    public static void ChangeProfileImage(ArtistControl.Data artist, Action<int>? callback) => ChangeProfileImage(artist.Code, callback);

    /// <summary>Fetches which pictures the player has bought or got.</summary>
    public static void GetBuyProfileImage(Action<int>? callback) => Account.getBuyProfileImage((handle, codes) =>
    {
        ownProfileMap.Clear();
        codes?.ForEach(AddOwnProfile);
        callback?.Invoke(handle.code);
    });

    /// <summary>Fetches the player anew.</summary>
    public static void UpdatePlayerInfo(Action<bool>? callback)
    {
        if (!LoginControl.IsLogined)
        {
            callback?.Invoke(false);
            return;
        }
        Account.getUserData((_, player) =>
        {
            if (player is not null)
            {
                Me = player;
                NotifyUserData();
            }
            callback?.Invoke(player is not null);
        });
    }

    /// <summary>Looks for players by name. Whoever is called exactly so comes first.</summary>
    public static NetworkHandler SearchUser(string nickname, Action<int, List<SearchUserInfo>?>? callback) => Account.searchUser((handle, found) =>
    {
        if (found?.Find(it => it.nickname == nickname) is { } exact)
        {
            found.Remove(exact);
            found.Insert(0, exact);
        }
        callback?.Invoke(handle.code, found);
    }, nickname);

    public static void GetUserInfo(string nickname, Action<int, User?>? callback) =>
        Account.getUserDataWithNickname((handle, user) => callback?.Invoke(handle.code, user), nickname);

    /// <summary>Deletes the account, on the server and here.</summary>
    public static void Leave(string password, Action<int>? callback)
        => Ask(answer => Account.leave(answer, LoginControl.Provider, LoginControl.AccountCode, password),
            static () => LoginControl.ClearAccount(deleteVexaAccountData: true), callback);

    private static void ChangeProfileImage(int code, Action<int>? callback) =>
        Ask(answer => Account.changeProfileImage(answer, code), () => ProfileCode = code, callback);

    /// <summary>Makes a call in the name of the player who is logged in.</summary>
    /// <param name="call">Makes it.</param>
    /// <param name="accepted">Runs when the server has agreed.</param>
    /// <param name="callback">Gets 1000, or why it did not.</param>
    private static void Ask(Func<Action<NetworkHandler>, NetworkHandler> call, Action? accepted, Action<int>? callback)
    {
        if (!LoginControl.IsLogined)
        {
            callback?.Invoke(LoginControl.Failed);
            return;
        }
        call(handle =>
        {
            if (handle.isSucceed)
                accepted?.Invoke();
            callback?.Invoke(handle.code);
        });
    }
}
