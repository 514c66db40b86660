namespace Lumora.Server;

/// <summary>How far a player is with missions.</summary>
public sealed class MissionsState
{
    /// <summary>Those that the player has begun, by their numbers; they go when their time has ended.</summary>
    public Dictionary<int, Mission> Begun = [];

    public sealed class Mission
    {
        public MissionInfo Info = new();
        public Goods? Reward;
    }
}
