namespace Lumora;

/// <summary>Who the player is to the server. There is none yet: every call answers as if it had agreed.</summary>
public sealed partial class LoginControl
{
    /// <summary>The answer when this device knows no account.</summary>
    private const int NoAccount = -1000;

    private bool hasAccount;

    /// <param name="list">What the login brought.</param>
    public delegate void LoginCallback(int code, List<ProvideControl.Data>? list);

    public static LoginControl Instance { get; } = new();

    /// <summary>The ticket of the login queue, 0 without one.</summary>
    public ulong SequentialLoginID => 0;

    /// <summary>How long names, passwords and the account's name may be.</summary>
    public int NicknameMinLength { get; set; } = 2;

    public int NicknameMaxLength { get; set; } = 12;

    public int PasswordMinLength { get; set; } = 6;

    public int PasswordMaxLength { get; set; } = 20;

    public int VexaAccountID_MinLength { get; set; } = 6;

    public int VexaAccountID_MaxLength { get; set; } = 20;

    /// <summary>Seconds in the login queue: shorter waits are not shown, longer ones given up.</summary>
    public int sequentialLoginPopupSkipTime { get; set; } = 3;

    public int sequentialLoginMaxWaitTime { get; set; } = 1800;

    public static void SequentialLoginCancel() { }

    public static bool IsLogined => UserControl.IsOpened && !UserControl.IsGuest;

    /// <summary>What is remembered is the account of this machine, which could not be had back.</summary>
    public static bool IsGuest => true;

    /// <summary>Makes a new account and remembers it.</summary>
    public void CreateAuthentication(AuthProvider provider, SNSPlatformType platform, string? idToken, string nickname, short languageCode, Action<int>? callback)
    {
        hasAccount = true;
        callback?.Invoke(GameControl.Succeeded);
    }

    /// <summary>Logs in with what is remembered.</summary>
    public void LoginAuto(LoginCallback? callback)
    {
        if (hasAccount)
            callback?.Invoke(GameControl.Succeeded, []);
        else
            callback?.Invoke(NoAccount, null);
    }

    /// <summary>Logs in again for a new access token. Nobody has a login that could be renewed.</summary>
    public void UpdateAccessToken(Action<int> callback) => callback(NoAccount);

    /// <summary>Moves the account onto another login.</summary>
    public void ChangeAuth(AuthProvider provider, SNSPlatformType platform, string identity, string credential, LoginCallback? callback)
        => callback?.Invoke(GameControl.Succeeded, []);

    /// <summary>Forgets the login on this device.</summary>
    public void ClearAccount(bool deleteVexaAccountData) => hasAccount = false;
}
