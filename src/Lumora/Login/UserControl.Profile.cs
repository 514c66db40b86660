namespace Lumora;

// What others see of the player.
public static partial class UserControl
{
    /// <summary>Asks the server for the player anew. Nobody is logged in yet, and a guest is known to this machine alone.</summary>
    public static void UpdatePlayerInfo(Action<bool>? callback) => callback?.Invoke(false);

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

    /// <summary>Chooses a profile picture. There is no server yet that could refuse it.</summary>
    public static void ChangeProfileImage(ProfileControl.Data profile, Action<int>? callback) => callback?.Invoke(GameControl.Succeeded);
}
