using System.Globalization;

namespace Lumora;

// What this machine remembers of the login. What proves it lies in the secure store alone.
public static partial class LoginControl
{
    private const string ProviderKey = "adkjsad", PlatformKey = "dptmdpsdptm", AccountCodeKey = "vjckkjd", AccessTokenKey = "675tgh",
    AuthObjectKey = "gsdkln23r8yu9";

    /// <summary>A login over another platform is a guest's as well.</summary>
    public static AuthProvider Provider
    {
        get => Prefs.GetInt(ProviderKey) == (int)AuthProvider.MEMBERSHIP ? AuthProvider.MEMBERSHIP : AuthProvider.GUEST;
        private set => Prefs.SetInt(ProviderKey, (int)value);
    }

    public static SNSPlatformType SNSPlatform
    {
        get => (SNSPlatformType)Prefs.GetInt(PlatformKey, (int)SNSPlatformType.NONE);
        private set => Prefs.SetInt(PlatformKey, (int)value);
    }

    /// <summary>The name that the server gave to a guest, or a member's address.</summary>
    public static string AccountCode
    {
        get => Prefs.GetText(AccountCodeKey);
        private set => Prefs.SetText(AccountCodeKey, value);
    }

    /// <summary>The password, or the token of a sign-in elsewhere.</summary>
    public static string LoginAccessToken
    {
        get => Secrets.Get(AccessTokenKey) ?? "";
        private set => Secrets.Set(AccessTokenKey, value);
    }

    /// <summary>The server's number of the login; 0 until the first one.</summary>
    public static long AuthObjectID
    {
        get => long.TryParse(Prefs.GetText(AuthObjectKey, "0"), CultureInfo.InvariantCulture, out long id) ? id : 0;
        private set => Prefs.SetText(AuthObjectKey, value.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>Nobody but this machine can bring the player back.</summary>
    public static bool IsGuest => Provider == AuthProvider.GUEST && SNSPlatform == SNSPlatformType.NONE;

    public static bool IsMembership => Provider == AuthProvider.MEMBERSHIP;

    public static bool IsVexaAccount => SNSPlatform == SNSPlatformType.VEXA_ACCOUNT;

    public static bool IsAccountExists => AccountCode.Length > 0;

    /// <summary>The account has logged in before.</summary>
    public static bool IsLoginAvailable => AuthObjectID != 0;

    /// <summary>Remembers a login.</summary>
    public static void SetupAccount(AuthProvider provider, SNSPlatformType platform, string accountCode, string credential)
    {
        Provider = platform == SNSPlatformType.NONE ? provider : AuthProvider.GUEST;
        (SNSPlatform, AccountCode, LoginAccessToken) = (platform, accountCode, credential);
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
