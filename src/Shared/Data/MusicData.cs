using System.Text.Json.Serialization;

namespace Lumora;

/// <summary>A row of the music table.</summary>
public sealed class MusicData : IAsset, ISorted
{
    public bool isLocked;
    public short? linkedMusic;
    public short? priorMusic;
    public int localeName;
    public int localeDisplayGroupName;
    public string composer = "";
    public string album = "";
    public string albumBgColor = "";
    public string albumFontColor = "";
    public string previewSound = "";
    public string sound = "";
    public string image = "";
    public string seqEasy = "", seqNormal = "", seqHard = "";
    public string analyticsData = "";
    public bool isHidden;
    [JsonPropertyName("orderIndex")] public short index { get; set; }
    [JsonPropertyName("secondOrderIndex")] public short index2;
    [JsonPropertyName("groupData")] public int group;

    /// <summary>Part of the notes, in percent, that may be missed for so many stars.</summary>
    public float oneStarMaxMiss, twoStarMaxMiss, threeStarMaxMiss;

    /// <summary>Measures that each card stays in front; 0 for the usual number.</summary>
    public float cardRotation;
    public int myrecordQualifyingScore;
    public int worldrecordQualifyingScore;
    public bool isMultiTempo;

    /// <summary>What a song that comes with the program says of itself.</summary>
    [JsonIgnore] public SongInfo? info;
}
