namespace Lumora.Server;

/// <summary>How far a player is in season passes.</summary>
public sealed class PassState
{
    /// <summary>By their codes. They stay: points can still come when the time is over, and the clock can have been wrong.</summary>
    public Dictionary<short, Season> Seasons = [];

    public sealed class Season
    {
        public long Begun;
        public int Points;

        /// <summary>0 before the first.</summary>
        public short Tier;

        /// <summary>What the tiers have brought until now and the player has not taken.</summary>
        public List<Reward> Waiting = [];
    }

    public sealed record Reward(short Tier, bool IsPremium, Goods Goods);
}
