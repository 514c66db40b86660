using System.Text.Json.Serialization;

namespace Lumora;

/// <summary>A row of the table of artists. Pictures are addresses or their numbers.</summary>
public sealed class ArtistData : IAsset32, ISorted
{
    /// <summary>An artist's code is that of the group and, behind it, the place in it.</summary>
    public const int CodesOfGroup = 1000;

    public int localeName;
    public int group;
    public PositionType? position;
    public string nameImage = "", nameImageZoom = "";
    public string profileImage = "";

    /// <summary>What stands in a place without a card.</summary>
    public string emptyImageSmall = "", emptyImageLarge = "";

    /// <summary>Text codes; the birthday reads "yyyy-MM-dd".</summary>
    public int birthday, debut, debutAlbum;
    public bool isProfileImage;
    public string analyticsData = "";

    /// <summary>The name in Latin letters, as it is written and told to statistics.</summary>
    [JsonPropertyName("mapping")] public string artistName = "";

    /// <summary>The place in the group's deck.</summary>
    [JsonPropertyName("orderIndex")] public short index { get; set; }

    /// <summary>The name of an artist who comes with the program.</summary>
    [JsonIgnore] public string? name;
}
