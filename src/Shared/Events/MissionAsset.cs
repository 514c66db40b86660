using System.Text.Json.Serialization;

namespace Lumora;

/// <summary>A mission of any table. Names are text codes.</summary>
public abstract class MissionAsset : IAsset, ISorted
{
    public int titleLocale;
    public int? descLocale;

    /// <summary>What has to be done, a <see cref="MissionDetailData"/>, and how often.</summary>
    public short conditionCode;
    public int value;
    [JsonPropertyName("orderIndex")] public short index { get; set; }
    public int itemName;
    [Goods(Picture = "itemIcon", Quantity = "rewardQuantity")] public Goods? reward;

    /// <summary>Where the player can do it.</summary>
    public string? uri;
}
