using System.Text.Json.Serialization;

namespace Lumora;

/// <summary>A card that players can own. Pictures and movies are addresses or their numbers; an empty one is not there.</summary>
public sealed class CardData : IAsset32, ITiming
{
    public string cardImageSmall = "", cardImageLarge = "";

    /// <summary>The set.</summary>
    public int theme;
    public string zoomUpCardImage = "";
    public string zoomUpCardVideo = "", zoomUpCardVideoPreview = "";
    public bool? zoomUpCardVideoSound;

    /// <summary>The first grade that may see the movie, and what the others read.</summary>
    public short? zoomUpCardVideoUnlock;
    public int? zoomUpCardVideoDes;

    /// <summary>The artist without a background, and the place of that picture as a JSON object.</summary>
    public string cardImageLargeRemove = "", cardImageRemovePosition = "";

    /// <summary>What lies behind that artist on a stage of its own.</summary>
    public string backdropImage = "";
    public int group;
    public int artist;

    /// <summary>The chance that previews of card packs tell.</summary>
    public double percentage;

    /// <summary>A ticket can choose it.</summary>
    public bool isSelect;

    /// <summary>1 for cards that only strengthen others.</summary>
    public int material;
    [JsonPropertyName("sellStartAt")] public long? timeStartAt { get; set; }
    [JsonPropertyName("sellEndAt")] public long? timeEndAt { get; set; }
    public long? openingTime;

    /// <summary>How likely an upgrade with such a card succeeds, in percent.</summary>
    public short? intensifyPercentage;
}
