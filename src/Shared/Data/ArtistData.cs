using System.Text.Json.Serialization;

namespace Lumora;

/// <summary>A row of the table of artists.</summary>
public sealed class ArtistData : IAsset32, ISorted
{
    public int localeName;
    public int group;
    public string emptyImageSmall = "";
    [JsonPropertyName("orderIndex")] public short index { get; set; }

    /// <summary>The name of an artist who comes with the program.</summary>
    [JsonIgnore] public string? name;
}
