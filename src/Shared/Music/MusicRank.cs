namespace Lumora;

/// <summary>The best scores of a song, as the file of a season has them: the best first.</summary>
public sealed class MusicRank
{
    public enum Type
    {
        Empty,

        /// <summary>Only the first place.</summary>
        Summary,
        Full,
    }

    public Type type;
    public Item[] ranking = [];

    /// <summary>A player and their best score.</summary>
    public sealed class Item : User
    {
        /// <summary>The deck of that play.</summary>
        public LeaderCard[] cards = [];
        public int highscore;

        /// <summary>Server's milliseconds.</summary>
        public long updatedAt;
    }
}
