using System.Globalization;

namespace Lumora;

// What this machine remembers of the login, one for each server. What proves it lies in the secure store alone.
public static partial class LoginControl
{
    private const string ProviderKey = "adkjsad", PlatformKey = "dptmdpsdptm", AccountCodeKey = "vjckkjd", AccessTokenKey = "675tgh",
        AuthObjectKey = "gsdkln23r8yu9", SharedKey = "login_for_each_server";

    /// <summary>A login over another platform is a guest's as well.</summary>
    public static AuthProvider Provider
    {
        get => Prefs.GetInt(LocalServer.KeyOf(ProviderKey)) == (int)AuthProvider.MEMBERSHIP ? AuthProvider.MEMBERSHIP : AuthProvider.GUEST;
        private set => Prefs.SetInt(LocalServer.KeyOf(ProviderKey), (int)value);
    }

    public static SNSPlatformType SNSPlatform
    {
        get => Prefs.GetChoice<SNSPlatformType>(LocalServer.KeyOf(PlatformKey)) ?? SNSPlatformType.NONE;
        private set => Prefs.SetInt(LocalServer.KeyOf(PlatformKey), (int)value);
    }

    /// <summary>The name that the server gave to a guest, or a member's address.</summary>
    public static string AccountCode
    {
        get => Prefs.GetText(LocalServer.KeyOf(AccountCodeKey)) is { Length: > 0 } code ? code : Secrets.Get(LocalServer.KeyOf(AccountCodeKey)) ?? "";
        private set
        {
            Prefs.SetText(LocalServer.KeyOf(AccountCodeKey), value);
            Secrets.Delete(LocalServer.KeyOf(AccountCodeKey));
        }
    }

    /// <summary>The password, or the token of a sign-in elsewhere.</summary>
    public static string LoginAccessToken
    {
        get => Secrets.Get(LocalServer.KeyOf(AccessTokenKey)) ?? "";
        private set => Secrets.Set(LocalServer.KeyOf(AccessTokenKey), value);
    }

    /// <summary>The server's number of the login; 0 until the first one.</summary>
    public static long AuthObjectID
    {
        get => long.TryParse(Prefs.GetText(LocalServer.KeyOf(AuthObjectKey), "0"), CultureInfo.InvariantCulture, out long id) ? id : 0;
        private set => Prefs.SetText(LocalServer.KeyOf(AuthObjectKey), value.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>Nobody but this machine can bring the player back.</summary>
    public static bool IsGuest => Provider == AuthProvider.GUEST && SNSPlatform == SNSPlatformType.NONE;

    public static bool IsMembership => Provider == AuthProvider.MEMBERSHIP;

    public static bool IsVexaAccount => SNSPlatform == SNSPlatformType.VEXA_ACCOUNT;

    public static bool IsAccountExists => AccountCode.Length > 0 && IsPlatformKnown;

    /// <summary>The account has logged in before.</summary>
    public static bool IsLoginAvailable => AuthObjectID != 0 && IsPlatformKnown;

    /// <summary>A later version may have signed in where this one can't: that login waits for it, and the player chooses another.</summary>
    private static bool IsPlatformKnown =>
        !Prefs.Has(LocalServer.KeyOf(PlatformKey)) || Prefs.GetChoice<SNSPlatformType>(LocalServer.KeyOf(PlatformKey)) is not null;

    /// <summary>Remembers a login.</summary>
    public static void SetupAccount(AuthProvider provider, SNSPlatformType platform, string accountCode, string credential)
    {
        Provider = platform == SNSPlatformType.NONE ? provider : AuthProvider.GUEST;
        (SNSPlatform, AccountCode, LoginAccessToken) = (platform, accountCode, credential);
        ForgetNext();
    }

    /// <summary>Nobody knows the name of a guest: without it the player would be lost with the preferences.</summary>
    private static void KeepGuest()
    {
        if (IsGuest)
            Secrets.Set(LocalServer.KeyOf(AccountCodeKey), AccountCode);
    }

    /// <summary>
    /// An earlier version kept one login for whatever server the settings named. It is taken for that of the server which they name at the first
    /// start, and stays that of the game's own: whichever of them does not know it forgets it for itself alone.
    /// </summary>
    private static void ShareEarlierLogin()
    {
        if (Prefs.Has(SharedKey))
            return;
        string ofPlayer = $"{Prefs.GetText(Client.PlayerKey)}_";
        foreach (string key in Prefs.Keys)
            if (key is ProviderKey or PlatformKey or AccountCodeKey or AuthObjectKey or Client.PlayerKey
                || key.StartsWith(ofPlayer, StringComparison.Ordinal))
            {
                Prefs.SetText(LocalServer.KeyOf(key), Prefs.GetText(key));
            }
        foreach (string key in (ReadOnlySpan<string>)[AccessTokenKey, VexaAccountControl.RefreshTokenKey])
            if (Secrets.Get(key) is { } secret)
                Secrets.Set(LocalServer.KeyOf(key), secret);
        Prefs.SetInt(SharedKey, 1);
    }

    /// <summary>Forgets the login on this machine.</summary>
    /// <param name="deleteVexaAccountData">Also that of the account service.</param>
    public static void ClearAccount(bool deleteVexaAccountData)
    {
        UserControl.Close();
        SetupAccount(AuthProvider.GUEST, SNSPlatformType.NONE, "", "");
        if (deleteVexaAccountData)
            VexaAccountControl.DeleteVexaAccountData();
        AuthObjectID = Client.userObjectID = 0;
        Client.accessToken = "";
        isCreatedNow = false;
        PlaytimeAttendanceControl.Forget();
    }
}
