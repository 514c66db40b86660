namespace Lumora;

/// <summary>A profile picture that was given.</summary>
public sealed class ProfileContext
{
    public long objectID, owner;
    public int profileCode;

    /// <summary>0 for one that the player had already.</summary>
    public long createdAt;
}
