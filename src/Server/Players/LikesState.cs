namespace Lumora.Server;

/// <summary>The songs and groups that a player has given a heart.</summary>
public sealed class LikesState
{
    public HashSet<short> Musics = [];
    public HashSet<int> Groups = [];
}
