using System.Text.Json.Serialization;

namespace Lumora;

/// <summary>What the operators of the server have switched on.</summary>
public sealed class GameEventInfo
{
    public enum GMEventType
    {
        UpgradeProbability = 1,
        UpgradePrice,
    }

    public sealed class GMEvent : ITiming
    {
        public GMEventType type;

        /// <summary>As <see cref="UpgradeEvent"/> has it.</summary>
        public int value;

        public long? timeStartAt { get; set; }
        public long? timeEndAt { get; set; }
    }

    public List<GMEvent>? gmEventList;

    /// <summary>What it changes about upgrades. The last event of a kind counts, whatever its time: the server lists only what runs.</summary>
    [JsonIgnore]
    public UpgradeEvent Upgrades => new(Factor(GMEventType.UpgradeProbability), Factor(GMEventType.UpgradePrice));

    private double Factor(GMEventType type) => gmEventList?.FindLast(it => it.type == type)?.value ?? 1;
}
