namespace Lumora;

/// <summary>
/// Sign-ins elsewhere that the game's server accepts. On a desktop nobody can sign in with another company, so each fails
/// at once, and the title doesn't offer them.
/// </summary>
public static class PlatformSignIn
{
    /// <summary>The player is asked in a window of its own.</summary>
    public static bool IsOpened => false;

    /// <param name="platform">Where.</param>
    /// <param name="isSilent">Only with an account that was chosen before.</param>
    /// <param name="callback">Gets the result, also after a failure.</param>
    public static void OnSignIn(SNSPlatformType platform, bool isSilent, Action<SNSLoginResult> callback) => callback(new());

    public static void OnSignOut(SNSPlatformType platform) { }
}
