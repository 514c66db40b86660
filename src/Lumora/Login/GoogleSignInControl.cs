namespace Lumora;

/// <summary>Platform sign-in. Its window never opens on a desktop.</summary>
public sealed class GoogleSignInControl
{
    public static GoogleSignInControl? Instance { get; }

    public bool IsOpened => false;
}
