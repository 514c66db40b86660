namespace Lumora;

/// <summary>Platform sign-in. Its window never opens on a desktop.</summary>
public sealed class FacebookControl
{
    public static FacebookControl? Instance { get; }

    public bool IsOpened => false;
}
