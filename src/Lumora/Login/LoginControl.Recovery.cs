namespace Lumora;

// Ways to a player whom the remembered login does not lead to any more.
public static partial class LoginControl
{
    private const string NextLoginKey = "next_login";

    /// <summary>
    /// Remembers a new address and password before the server hears of them: should the game end before the answer, the server may know nothing
    /// else of the player.
    /// </summary>
    private static void KeepNext(string address, string password) => Secrets.Set(LocalServer.KeyOf(NextLoginKey), Json.Write<string[]>([address, password]));

    /// <summary>What is remembered of the present login has to be on the disk first.</summary>
    private static void ForgetNext()
    {
        if (Secrets.Get(LocalServer.KeyOf(NextLoginKey)) is null)
            return;
        Prefs.Save();
        Secrets.Delete(LocalServer.KeyOf(NextLoginKey));
    }

    /// <param name="code">Why the server does not take the login that is remembered.</param>
    /// <param name="callback">As after that login.</param>
    private static void LoginOtherwise(int code, LoginCallback? callback)
    {
        if (Json.Read<string[]>(Secrets.Get(LocalServer.KeyOf(NextLoginKey)) ?? "[]") is not [var address, var password])
            Restore(code, callback);
        else
            Login(AuthProvider.MEMBERSHIP, address, password, isAutoLogin: false, (found, list) =>
            {
                if (found is ResponseCode.NOT_EXIST_USER or ResponseCode.AUTH_PROVIDER_FAIL)
                    Restore(code, callback);
                else
                    callback?.Invoke(found, list);
            });
    }

    /// <summary>The game's own server gives the player another login, unless there is an address or an account to log in by.</summary>
    private static void Restore(int code, LoginCallback? callback)
        => LocalServer.Restore(Client.userObjectID, (restored, login) =>
        {
            if (login is not null)
                Login(login.provider, login.userID, login.localPassword, isAutoLogin: false, callback);
            else if (restored != ResponseCode.NOT_EXIST_USER)
                callback?.Invoke(restored, null);
            else if (code == ResponseCode.AUTH_PROVIDER_FAIL)
                callback?.Invoke(code, null);
            else
            {
                // All else stays remembered until there is a new player: a later start may find this one again.
                AuthObjectID = 0;
                callback?.Invoke(ResponseCode.NOT_EXIST_USER, null);
            }
        });
}
