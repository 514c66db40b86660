namespace Lumora;

/// <summary>What the operators of the server have switched on.</summary>
public sealed class GameEventInfo
{
    public enum GMEventType
    {
        UpgradeProbability = 1,
        UpgradePrice,
    }

    public sealed class GMEvent
    {
        public GMEventType type;

        /// <summary>A factor.</summary>
        public int value;
    }

    public List<GMEvent>? gmEventList;
}
