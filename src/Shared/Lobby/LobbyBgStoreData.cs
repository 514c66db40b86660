using System.Text.Json.Serialization;

namespace Lumora;

/// <summary>An offer of a lobby background.</summary>
public sealed class LobbyBgStoreData : IAsset, ITiming
{
    /// <summary>The <see cref="sellType"/> of what is not for sale.</summary>
    public const short FromEvent = 2;

    public short lobbyBgID;
    public short orderIndex;

    /// <summary>0 for sale, 1 for sale within a time, 2 from an event, 3 free.</summary>
    public short sellType;
    public int? sellName;
    public int description;
    public short? paymentCategory;
    public double? price;

    /// <summary>The <see cref="Channel"/> that may buy it.</summary>
    public int? targetDevice;
    [JsonPropertyName("sellStartAt")] public long? timeStartAt { get; set; }
    [JsonPropertyName("sellEndAt")] public long? timeEndAt { get; set; }

    /// <summary>The offer leads to its event.</summary>
    public bool? isLink;
    public short? eventManagementID;
    public string analyticsData = "";

    /// <summary>The tab of the shop.</summary>
    public short StoreMenuID;
    public bool? isNonPurchasable;
}
