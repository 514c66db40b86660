namespace Lumora.Server;

/// <summary>How a player uses live themes; the cards themselves are things.</summary>
public sealed class ThemesState
{
    /// <summary>The theme in the lobby; null for none.</summary>
    public short? Leader;

    /// <summary>Cards: one for each artist, and one behind the songs of each group.</summary>
    public List<int> Equipped = [], Backgrounds = [];
}
