namespace Lumora.Server;

/// <summary>How far a player has come to the pictures and movies about songs, by their codes.</summary>
public sealed class ContentsState
{
    /// <summary>Their missions are paid out, so that they can be taken.</summary>
    public HashSet<short> Open = [];

    public HashSet<short> Owned = [];
}
