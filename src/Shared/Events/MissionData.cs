using System.Text.Json.Serialization;

namespace Lumora;

/// <summary>A mission of the day or of the week. Names are text codes.</summary>
public sealed class MissionData : IAsset, ISorted
{
    public long titleLocale, descLocale;

    /// <summary>What has to be done, a <see cref="MissionDetailData"/>, and how often.</summary>
    public short conditionCode;
    public long value;
    [JsonPropertyName("orderIndex")] public short index { get; set; }
    public long itemName;
    [Goods(Picture = "itemIcon", Quantity = "rewardQuantity")] public Goods? reward;

    /// <summary>An extra resource.</summary>
    public short conditionIcon;

    /// <summary>Where the player can do it.</summary>
    public string? uri;
}
