namespace Lumora;

/// <summary>
/// Sign-ins elsewhere that the game's server accepts: that of the account service. On a desktop nobody can sign in with another
/// company, so each of these fails at once, and nothing offers them.
/// </summary>
public static class PlatformSignIn
{
    /// <param name="platform">Where.</param>
    /// <param name="isSilent">With what is remembered; else with a new token, since the server has refused the old one.</param>
    /// <param name="callback">Gets the result, also after a failure.</param>
    public static void OnSignIn(SNSPlatformType platform, bool isSilent, Action<SNSLoginResult> callback)
    {
        if (platform == SNSPlatformType.VEXA_ACCOUNT)
            VexaAccountControl.LoginAgain(isRenewed: !isSilent, callback);
        else
            callback(new());
    }
}
