using System.Text.Json.Serialization;

namespace Lumora;

/// <summary>
/// What a player likes and plays, and what everybody does. The counts of the four lists sort them; a song or group that is in none of them is not among the
/// most played.
/// </summary>
public sealed class FavoriteInfo
{
    public short code;
    [JsonPropertyName("linkeds")] public short[]? favoriteMusics;
    [JsonPropertyName("groups")] public int[]? favoriteGroups;
    [JsonPropertyName("plays")] public MusicCountInfo[]? playCount;
    [JsonPropertyName("prevPlayGroups")] public GroupCountInfo[]? oftenPlayGroups;
    [JsonPropertyName("prevPlays")] public MusicCountInfo[]? oftenPlayMusics;
    [JsonPropertyName("prevPlayAlls")] public MusicCountInfo[]? worldOftenPlayCount;
    [JsonPropertyName("prevLinkedAlls")] public MusicCountInfo[]? worldFavoriteCount;
}
