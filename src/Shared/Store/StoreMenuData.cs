using System.Text.Json.Serialization;

namespace Lumora;

/// <summary>A tab of the shop.</summary>
public sealed class StoreMenuData : IAsset, ITiming
{
    public bool unLock;

    /// <summary>The tabs of a group stand together, in their order.</summary>
    public short tabGroup, orderIndex;

    /// <summary>Text codes.</summary>
    public long? tabGroupName, tabName;

    /// <summary>The page that it opens.</summary>
    public short storeType;
    public short badgeIcon;

    /// <summary>The point rewards that its page shows: a JSON array.</summary>
    public string pointRewardID = "[]";
    public string bannerContentsKR = "", bannerContentsTW = "", bannerContentsJP = "";
    [JsonPropertyName("displayStartAt")] public long? timeStartAt { get; set; }
    [JsonPropertyName("displayEndAt")] public long? timeEndAt { get; set; }
}
