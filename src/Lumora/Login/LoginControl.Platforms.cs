namespace Lumora;

// Logins of players who signed in elsewhere.
public static partial class LoginControl
{
    /// <param name="platform">Where the player signed in.</param>
    /// <param name="result">What came of it.</param>
    /// <param name="isAutoLogin">It is remembered already.</param>
    /// <param name="callback">Gets -31003 when nobody has signed in.</param>
    public static void LoginSNS(SNSPlatformType platform, SNSLoginResult result, bool isAutoLogin, LoginCallback? callback)
        => LoginSNS(platform, result, isAutoLogin, canRenew: true, callback);

    /// <param name="canRenew">A sign-in that has run out is made anew, but not for ever.</param>
    private static void LoginSNS(SNSPlatformType platform, SNSLoginResult result, bool isAutoLogin, bool canRenew, LoginCallback? callback)
    {
        if (!result.IsSuccess)
        {
            callback?.Invoke(ResponseCode.SNS_PLATFORM_LOGIN_FAIL, null);
            return;
        }
        Account.loginSNS((handle, answer) =>
        {
            if (answer is not null)
            {
                isCreatedNow = false;
                if (!isAutoLogin)
                    SetupAccount(AuthProvider.GUEST, platform, result.account, result.token);
                Enter(answer, callback);
                return;
            }
            if (isAutoLogin)
                UserControl.Close();
            switch (handle.code)
            {
                case >= -3119 and <= -3106 or -3103 when canRenew:
                    // What proved who the player is has run out.
                    SignIn(platform, isAutoLogin: false, canRenew: false, callback);
                    return;
                case >= -3105 and <= -3100 when isAutoLogin:
                    ClearAccount(deleteVexaAccountData: true);
                    break;
            }
            callback?.Invoke(CodeOf(handle), null);
        }, platform, result.token, LocaleControl.LanguageCode);
    }

    private static void SignIn(SNSPlatformType platform, bool isAutoLogin, bool canRenew, LoginCallback? callback)
        => PlatformSignIn.OnSignIn(platform, isSilent: isAutoLogin, result =>
        {
            if (result.IsSuccess)
                LoginSNS(platform, result, isAutoLogin, canRenew, callback);
            else
                callback?.Invoke(Failed, null);
        });
}
