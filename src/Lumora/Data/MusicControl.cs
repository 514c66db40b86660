using System.Text.Json;

namespace Lumora;

/// <summary>The music catalogue: the songs that come with the program until the table of the login takes their place.</summary>
public abstract partial class MusicControl : Catalogue<short, MusicData, MusicControl.Data>
{
    /// <summary>The songs of the calibration and of the guided first play.</summary>
    public const short SyncMusicCode = ProjectInfo.GameControlInfo.MUSIC_AUTOSYNC, TutorialMusicCode = ProjectInfo.InGameTutorialInfo.MUSIC_CODE;

    private const string SongList = "music/songs.json";

    private static Dictionary<short, SongInfo> infos = [];

    /// <summary>How many songs the player can see.</summary>
    public static int MusicCount { get; private set; }

    /// <summary>By the code of a song: those that come after it.</summary>
    public static Dictionary<short, List<short>> PriorMusicList { get; private set; } = [];

    public static void SetBuiltIn()
    {
        BuiltInData.Open<short, MusicData>(static () => BuiltInTables.FirstSongs, static row => row.code);
        infos = ReadSongs().ToDictionary(static song => song.Code);
        BandInfo[] bands = BandInfo.ReadAll();
        Storage<short, MusicData>.AddArray([.. infos.Values.Select((song, place) =>
            ToRow(song, place, Array.Find(bands, band => band.Name == song.Group)?.Code ?? 0))], static row => row.code);

        Catalogue<short, MusicData, Data>.Open();
        UpdateDisplayList();
    }

    /// <summary>The addresses, the artists and the groups must be open.</summary>
    public static new void Open()
    {
        Close();
        Catalogue<short, MusicData, Data>.Open();
        foreach (Data music in Map.Values)
        {
            AssetControl.AddDownloadPath(music.AlbumImagePath);
            AssetControl.AddDownloadPath(music.SoundPreviewDownloadPath);
        }
        MusicCount = Map.Values.Count(static music => music.IsShown);
        PriorMusicList = Map.Values.Where(static music => music.PriorMusicCode != -1)
            .GroupBy(static music => music.PriorMusicCode, static music => music.Code)
            .ToDictionary(static group => group.Key, static group => group.ToList());
        SortNames();
        UpdateDisplayList();
    }

    /// <summary>Finds each song's place by its name in the player's language: lists compare these numbers instead of names.</summary>
    public static void SortNames()
    {
        foreach ((int place, Data music) in Map.Values.OrderBy(static music => music.MusicName, LocaleControl.NameOrder).Index())
            music.IndexAlphabet = (short)place;
    }

    public static new void Close()
    {
        Catalogue<short, MusicData, Data>.Close();
        MusicCount = 0;
        PriorMusicList = [];
        DisplayList = [];
    }

    /// <summary>Null for an unknown code and while the catalogue is closed.</summary>
    public static Data? GetData(short code) => Find(code);

    public static List<short> GetCodeList() => [.. Map.Keys];

    /// <summary>The songs that come after this one.</summary>
    public static List<short> FindPriorMusicTarget(short code) => PriorMusicList.GetValueOrDefault(code) ?? [];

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

    private static MusicData ToRow(SongInfo song, int place, int group)
    {
        string files = $"music/{song.Code}/{song.Code}";
        return new()
        {
            code = song.Code,
            index = (short)place,
            group = group,
            localeName = TextCodes.SongTitles + song.Code,
            localeDisplayGroupName = TextCodes.GroupNames + group,
            sound = $"{files}.a.bytes",
            previewSound = $"{files}_preview.a.bytes",
            seqEasy = $"{files}_4.seq",
            seqNormal = $"{files}_7.seq",
            seqHard = $"{files}_13.seq",
            threeStarMaxMiss = 5,
            twoStarMaxMiss = 15,
            oneStarMaxMiss = 100,
        };
    }
}
