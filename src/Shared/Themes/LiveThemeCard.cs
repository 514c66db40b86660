namespace Lumora;

/// <summary>A card of a live theme that a player has.</summary>
public sealed class LiveThemeCard
{
    public long objectID;
    public short cardID;
    public bool isEquip, isBackground;

    /// <summary>The code of its sound or movie, when that is the player's too.</summary>
    public short? soundState, videoState;
}
