namespace Lumora.Server;

/// <summary>How far a player is with missions.</summary>
public sealed class MissionsState
{
    /// <summary>Those that the player has begun, by their numbers.</summary>
    public Dictionary<int, Mission> Begun = [];

    /// <summary>Those of them whose time has ended, the last ones of late.</summary>
    public List<int> Over = [];

    /// <summary>The last days whose missions the player was told of.</summary>
    public List<DateOnly> Days = [];

    public sealed class Mission
    {
        public MissionInfo Info = new();
        public Goods? Reward;
    }
}
