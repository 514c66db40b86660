namespace Lumora;

/// <summary>
/// A sign-in elsewhere that the game's server accepts. On a desktop nobody can sign in with another company, so all of
/// them fail at once, and the title doesn't offer them.
/// </summary>
public class PlatformSignIn
{
    private static readonly PlatformSignIn None = new();

    /// <summary>The player is asked in a window of its own.</summary>
    public static bool IsOpened => false;

    public static PlatformSignIn Of(SNSPlatformType platform) => None;

    /// <param name="isSilent">Only with an account that was chosen before.</param>
    /// <param name="callback">Gets the result, also after a failure.</param>
    public virtual void OnSignIn(bool isSilent, Action<SNSLoginResult> callback) => callback(new());

    public virtual void OnSignOut() { }
}
