using System.Text.Json.Serialization;

namespace Lumora;

/// <summary>An offer of an artist pack. Texts are codes, pictures addresses and empty for none.</summary>
public sealed class ArtistStoreData : IAsset, ITiming, ISorted
{
    /// <summary>The <see cref="paymentType"/> of what every player has.</summary>
    public const int Free = -91;

    /// <summary>The tab of the shop.</summary>
    public short storeMenuID;
    public int product;

    /// <summary>That of the artist.</summary>
    public int group;
    public short artistPackID;

    /// <summary>The badge in the corner, from 1 on; null for none.</summary>
    public short? badgeIconType;

    /// <summary>The number of the currency's item.</summary>
    public int paymentType;
    public double price;
    public string productImage = "", descriptionImage = "";
    public int productName, description;
    public string analyticsData = "";
    public bool? isNonPurchasable;

    /// <summary>The machines that it is for; without one nobody sees it.</summary>
    public Channel? targetDevice;
    [JsonPropertyName("orderIndex")] public short index { get; set; }
    [JsonPropertyName("sellStartAt")] public long? timeStartAt { get; set; }
    [JsonPropertyName("sellEndAt")] public long? timeEndAt { get; set; }
}
