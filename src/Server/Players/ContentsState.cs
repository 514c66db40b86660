namespace Lumora.Server;

/// <summary>How far a player has come to the pictures and movies about songs, by their codes.</summary>
public sealed class ContentsState
{
    /// <summary>How often the player has done what each asks for.</summary>
    public Dictionary<short, int> Progress = [];

    /// <summary>Their missions are paid out, so that they can be taken.</summary>
    public HashSet<short> Open = [];

    public HashSet<short> Owned = [];
}
