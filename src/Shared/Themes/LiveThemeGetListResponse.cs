namespace Lumora;

/// <summary>What a player has collected of live themes. Sounds and movies are codes.</summary>
public sealed class LiveThemeGetListResponse
{
    public List<LiveThemeCard> liveThemeCards = [];
    public List<short> liveThemeSounds = [], liveThemeGifs = [];

    /// <summary>The theme in the lobby; null for none.</summary>
    public short? liveThemeLeader;
}
