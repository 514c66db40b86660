namespace Lumora.Server;

/// <summary>How far a player is in season passes.</summary>
public sealed partial class PassState
{
    /// <summary>By their codes. They stay: points can still come when the time is over, and the clock can have been wrong.</summary>
    public Dictionary<short, Season> Seasons = [];

    public sealed partial class Season
    {
        public long Begun;
        public int Points;

        /// <summary>The tiers that have brought what they have, by their codes.</summary>
        public HashSet<short> Reached = [];

        /// <summary>What the tiers have brought until now and the player has not taken.</summary>
        public List<Reward> Waiting = [];
    }

    /// <param name="Tier">Its code.</param>
    /// <param name="IsPremium">In which half it stands.</param>
    /// <param name="Goods">What it is.</param>
    public sealed record Reward(short Tier, bool IsPremium, Goods Goods);
}
