namespace Lumora;

/// <summary>How far a player is in a season pass, as the server sends it.</summary>
public sealed class StarPassStateInfo
{
    public short starPassID;

    /// <summary>Counted from 1.</summary>
    public short tier;

    /// <summary>All points of this season.</summary>
    public short experience;
    public bool premium;
    public long createdAt;

    /// <summary>One for every tier; null leaves what is known.</summary>
    public List<TierRewards>? tierRewards;
}
