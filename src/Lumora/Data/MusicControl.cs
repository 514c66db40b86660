using System.Text.Json;
using TYPE = com.vexmoor.project.app.util.TypeUtility.CsvToJsonParseInfo.TYPE;

namespace Lumora;

/// <summary>The music catalogue: the songs that come with the program until the table of the login takes their place.</summary>
public abstract partial class MusicControl : Catalogue<short, MusicData, MusicControl.Data>
{
    /// <summary>The songs of the calibration and of the guided first play.</summary>
    public const short SyncMusicCode = 180, TutorialMusicCode = ProjectInfo.InGameTutorialInfo.MUSIC_CODE;

    /// <summary>Text codes of the titles of built-in songs: this and the song's code.</summary>
    private const int Titles = 13_000_000;

    private const string SongList = "music/songs.json";

    /// <summary>What a list of songs shows, in its order.</summary>
    public static List<Data> DisplayList { get; private set; } = [];

    public static void SetBuiltIn()
    {
        AssetControl.OpenStorage<short, MusicData>(
            BuiltInData.Table("Data/tutorial_music_builtin", 3, new("code", TYPE.Plain), new("localeName", TYPE.Plain), new("localeDisplayGroupName", TYPE.Plain), new("image", TYPE.String), new("sound", TYPE.String),
                new("previewSound", TYPE.String), new("seqEasy", TYPE.String), new("seqNormal", TYPE.String), new("seqHard", TYPE.String)),
            static row => row.code);
        BandInfo[] bands = BandInfo.ReadAll();
        Storage<short, MusicData>.AddArray([.. ReadSongs().Select(song => ToRow(song, Array.Find(bands, band => band.Name == song.Group)?.Code ?? 0))], static row => row.code);

        Open();
        DisplayList = [.. Map.Values.Where(static music => music.Info is not null)];
    }

    /// <summary>Null for an unknown code and while the catalogue is closed.</summary>
    public static Data? GetData(short code) => Find(code);

    private static SongInfo[] ReadSongs()
    {
        string path = Path.Combine(AppFolders.StreamingAssets, SongList);
        try
        {
            return Json.Read<SongInfo[]>(File.ReadAllText(path)) ?? [];
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or JsonException)
        {
            DebugX.LogError($"The songs cannot be listed: {fault.Message}");
            return [];
        }
    }

    private static MusicData ToRow(SongInfo song, int group)
    {
        string place = $"music/{song.Code}/{song.Code}";
        return new()
        {
            code = song.Code,
            info = song,
            group = group,
            localeName = Titles + song.Code,
            localeDisplayGroupName = GroupControl.Names + group,
            sound = $"{place}.a.bytes",
            previewSound = $"{place}_preview.a.bytes",
            seqEasy = $"{place}_4.seq",
            seqNormal = $"{place}_7.seq",
            seqHard = $"{place}_13.seq",
            threeStarMaxMiss = 5,
            twoStarMaxMiss = 15,
            oneStarMaxMiss = 30,
        };
    }
}
