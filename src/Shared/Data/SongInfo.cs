using System.Text.Json.Serialization;

namespace Lumora;

/// <summary>An entry of "music/songs.json", the list of the songs that come with the program.</summary>
public sealed class SongInfo
{
    [JsonPropertyName("code")] public short Code;
    [JsonPropertyName("title")] public string Title = "";
    [JsonPropertyName("group")] public string Group = "";
    [JsonPropertyName("emblem")] public string Emblem = "";

    /// <summary>One for each difficulty, as are the numbers of notes.</summary>
    [JsonPropertyName("levels")] public int[] Levels = [];
    [JsonPropertyName("notes")] public int[] Notes = [];
}
