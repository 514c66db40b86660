namespace Lumora;

/// <summary>Whether the player may hear a card's sound or see it move.</summary>
public enum LiveThemeItemState
{
    /// <summary>The card has none.</summary>
    NONE,
    OFF,
    ON,
}
