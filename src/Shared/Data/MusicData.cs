using System.Text.Json.Serialization;

namespace Lumora;

/// <summary>A row of the music table. Names are text codes, files are addresses or their numbers.</summary>
public sealed class MusicData : IAsset, ISorted
{
    public bool isLocked;
    public short? linkedMusic;
    public short? priorMusic;
    public int localeName;
    public int localeDisplayGroupName;

    /// <summary>Several stand between commas.</summary>
    public string composer = "";
    public string album = "";

    /// <summary>RRGGBBAA.</summary>
    public string albumBgColor = "", albumFontColor = "";
    public string previewSound = "";
    public string sound = "";
    public string image = "";
    public string seqEasy = "", seqNormal = "", seqHard = "";
    public string analyticsData = "";
    public bool isHidden;
    public bool challengable;
    [JsonPropertyName("orderIndex")] public short index { get; set; }

    /// <summary>Its place among all songs by difficulty, and by name.</summary>
    [JsonPropertyName("secondOrderIndex")] public short index2;
    public short indexAlphabet;
    public short easyPatternCount, normalPatternCount, hardPatternCount;
    [JsonPropertyName("groupData")] public int group;

    /// <summary>Part of the notes, in percent, that may be missed for so many stars.</summary>
    public float oneStarMaxMiss, twoStarMaxMiss, threeStarMaxMiss;

    /// <summary>Regions in which the song is not shown.</summary>
    public string RegionMask = "";

    /// <summary>Measures that each card stays in front; 0 for the usual number.</summary>
    public float cardRotation;
    public int albumName;
    public short trackNumber;
    public long? releaseDate;

    /// <summary>Numbers between commas; the first one sorts.</summary>
    public string musicType = "";

    /// <summary>What the player made of the song; the server leaves them out.</summary>
    public bool isFavorte;
    public int playCount;

    /// <summary>The singers: empty, or a JSON array.</summary>
    public string artistCode = "";

    /// <summary>The lowest scores that count for the month and for the world.</summary>
    public int myrecordQualifyingScore;
    public int worldrecordQualifyingScore;
    public bool isMultiTempo;

    /// <summary>0 to 3, by the part of the notes that was missed.</summary>
    public int StarsFor(int missed, int notes)
    {
        // A chart without notes is no achievement.
        if (notes <= 0)
            return 0;
        float part = missed * 100f / notes;
        return part <= threeStarMaxMiss ? 3 : part <= twoStarMaxMiss ? 2 : part <= oneStarMaxMiss ? 1 : 0;
    }
}
