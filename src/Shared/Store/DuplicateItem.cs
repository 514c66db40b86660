namespace Lumora;

/// <summary>A profile picture or a background of the lobby that the player has already.</summary>
public sealed class DuplicateItem
{
    public long objectID, owner;
    public int? profileCode, bgCode;
    public long createdAt;
}
