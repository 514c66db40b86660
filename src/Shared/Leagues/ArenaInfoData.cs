using System.Text.Json.Serialization;

namespace Lumora;

/// <summary>An arena. Texts are codes.</summary>
public sealed class ArenaInfoData : IAsset
{
    /// <summary>So many minutes before the last song nobody enters any more.</summary>
    public const int LastEntryMinutes = 30;

    /// <summary>Who has been in this class may enter.</summary>
    public short entryLeague;
    public int arenaLocale;
    public short arenaIcon;
    [Goods(Quantity = "entryFeeValue", Picture = "entryFeeIcon", Kind = "payment", Most = 2)] public Goods[] fees = [];
    [Goods(Quantity = "entryRewardValue", Picture = "entryRewardIcon", Item = "entryRewardItem", Most = 2)] public Goods[] entryRewards = [];
    [JsonPropertyName("helpLocale1")] public int entryHelp;
    [JsonPropertyName("helpLocale2")] public int benefitHelp;
    [JsonPropertyName("helpLocale3")] public int basicHelp;
    [JsonPropertyName("helpLocale4")] public int joinHelp;
    [JsonPropertyName("helpLocale5")] public int playHelp;
    [JsonPropertyName("helpLocale6")] public int rewardHelp;

    /// <summary>It is open from one to the other, and never when one is missing.</summary>
    public long? arenaStartTime, arenaEndTime;

    public bool IsOpenAt(long time) => arenaStartTime <= time && time < arenaEndTime;
}
