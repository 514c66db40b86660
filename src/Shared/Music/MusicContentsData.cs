using System.Text.Json.Serialization;

namespace Lumora;

/// <summary>A picture or movie about a song, and what has to be done for it. Names are text codes.</summary>
public sealed class MusicContentsData : IAsset, ISorted, ITiming
{
    [JsonPropertyName("contentsOrderIndex")] public short index { get; set; }
    public long? contentsName;

    /// <summary>What is seen of it in the list, and the thing itself.</summary>
    public string previewImage = "", contentsResource = "";
    public long? descLocale;

    /// <summary>Where the player can do it.</summary>
    public string uri = "";
    public short tabCode;
    public MusicContentInfo.Type type;

    /// <summary>What has to be done, a <see cref="MissionDetailData"/>, and how often; without one it can be taken at once.</summary>
    public short? conditionCode, value;
    [JsonPropertyName("displayStartAt")] public long? timeStartAt { get; set; }
    [JsonPropertyName("displayEndAt")] public long? timeEndAt { get; set; }
}
