using System.Text.Json.Serialization;

namespace Lumora;

/// <summary>Something that is sold in a page of the shop. Pictures are given for each <see cref="Language"/>, names are text codes.</summary>
public abstract class IOrderedStoreAsset : IStoreAsset, ISorted
{
    [JsonPropertyName("orderIndex")] public short index { get; set; }
    public string[] productImage = [], productBgImage = [];
    public int? productName, productDescription;

    /// <summary>The tab.</summary>
    public short storeMenuID;

    /// <summary>The currency's picture, an extra resource.</summary>
    public short? paymentIcon;
    public short? badgeIconType;
    public short sizeType;
    public short? descriptionType;

    /// <summary>How many each player may buy; 0 for any number.</summary>
    public short buyCount;
    public string analyticsData = "";
}
