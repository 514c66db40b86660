using System.Globalization;

namespace Lumora;

// The list of songs that the player sees: its order, what is left out, favourites and plays.
public abstract partial class MusicControl
{
    public delegate bool IsExtractCallback(Data music);

    /// <summary>Moves favourites before all others in every order but those of large counts.</summary>
    private const int FavoriteBias = 10000;

    /// <summary>What a list of songs shows, in its order.</summary>
    public static List<Data> DisplayList { get; private set; } = [];

    /// <summary>Every code in it is a favourite, whatever stands beside it.</summary>
    public static Dictionary<short, bool> FavoriteList { get; private set; } = [];

    public static int FavoriteCount { get; private set; }

    public static Dictionary<short, int> PlayCount { get; private set; } = [];

    /// <summary>Lists the songs of the player's region as the player sorts them.</summary>
    public static void UpdateDisplayList()
    {
        DisplayList = [.. Map.Values.Where(static music => music.IsShown)];
        SortDisplayList();
    }

    /// <summary>Sorts the listed songs, and takes out those that the chosen filter is not about.</summary>
    public static void SortDisplayList()
    {
        bool hasFolders = LoginControl.SortType == SelectMusicControl.OPTION.Group, isFavoriteSort = LoginControl.IsFavoriteSort;
        MusicSortType sort = hasFolders ? MusicSortType.NEW_SONG : LoginControl.MusicSorting;
        int bias = isFavoriteSort ? FavoriteBias : 0;
        DisplayList =
        [
            .. DisplayList
                .Where(music => (!isFavoriteSort || hasFolders || music.IsFavorite) && PassesFilter(music, sort))
                .OrderBy(music => PlaceOf(music, sort) - (music.IsFavorite ? bias : 0))
                .ThenByDescending(music => IsByRelease(sort) ? music.ReleaseDate : 0)
                .ThenBy(static music => music.Index)
                .ThenBy(static music => music.Code),
        ];
    }

    public static bool IsExistMusicInDisplayList(int code) => DisplayList.Exists(music => music.Code == code);

    /// <summary>Copies the listed songs that pass the test.</summary>
    public static void ExtractFromDisplayList(FastArray<Data> target, IsExtractCallback isExtract)
    {
        foreach (Data music in DisplayList)
            if (isExtract(music))
                target.Add(music);
    }

    /// <summary>Before the server is asked.</summary>
    public static void InitFavoriteLocalData()
    {
        foreach (Data music in Map.Values)
            music.IndexMyOftenPlay = music.IndexWorldOftenPlay = music.IndexWorldFavorateCount = -1;
        FavoriteList = [];
        PlayCount = [];
    }

    /// <summary>The next player has favourites and plays of their own.</summary>
    internal static void ForgetPlayer()
    {
        InitFavoriteLocalData();
        UpdateFavorite();
        UpdatePlayCount();
    }

    public static void SetFavoriteList(IEnumerable<short> codes)
    {
        FavoriteList = codes.Distinct().ToDictionary(static code => code, static _ => true);
        UpdateFavorite();
    }

    /// <param name="code">The song.</param>
    /// <param name="isUserSet">The player did it: the server hears of it later.</param>
    public static void AddFavoriteMusic(short code, bool isUserSet)
    {
        FavoriteList.TryAdd(code, true);
        UpdateFavorite();
        if (isUserSet)
            SetFavoriteData(code, true);
    }

    public static void RemoveFavoriteMusic(short code)
    {
        FavoriteList.Remove(code);
        UpdateFavorite();
        SetFavoriteData(code, false);
    }

    /// <summary>Notes a change for the server.</summary>
    public static void SetFavoriteData(short code, bool isFavorite) =>
        LoginControl.MusicFavoriteList = new(LoginControl.MusicFavoriteList) { [code] = isFavorite };

    /// <summary>Tells the songs what the list says.</summary>
    public static void UpdateFavorite()
    {
        foreach (Data music in Map.Values)
            music.IsFavorite = FavoriteList.ContainsKey(music.Code);
        FavoriteCount = Map.Values.Count(static music => music.IsFavorite);
    }

    public static void SetMusicPlayCount(IEnumerable<MusicCountInfo> list)
    {
        PlayCount = [];
        foreach (MusicCountInfo info in list)
            SetPlayCount(info.code, info.count);
    }

    public static void SetPlayCount(short code, int count) => PlayCount[code] = count;

    /// <summary>Tells the songs how often they were played.</summary>
    public static void UpdatePlayCount()
    {
        foreach (Data music in Map.Values)
            music.PlayCount = PlayCount.GetValueOrDefault(music.Code);
    }

    public static void SetOftenPlayList(IEnumerable<MusicCountInfo>? list) => SetCounts(list, static (music, count) => music.IndexMyOftenPlay = count);

    public static void SetWorldOftenPlayCountList(IEnumerable<MusicCountInfo>? list) =>
        SetCounts(list, static (music, count) => music.IndexWorldOftenPlay = count);

    public static void SetWorldFavoriteCountList(IEnumerable<MusicCountInfo>? list) =>
        SetCounts(list, static (music, count) => music.IndexWorldFavorateCount = count);

    private static void SetCounts(IEnumerable<MusicCountInfo>? list, Action<Data, int> set)
    {
        foreach (MusicCountInfo info in list ?? [])
            if (Find(info.code) is { } music)
                set(music, info.count);
    }

    private static bool IsByRelease(MusicSortType sort) =>
        sort is MusicSortType.RELEASE_DATE or MusicSortType.FILTER_SOLO or MusicSortType.FILTER_GROUP or MusicSortType.FILTER_BONUS;

    /// <summary>Smaller comes earlier.</summary>
    private static int PlaceOf(Data music, MusicSortType sort) => sort switch
    {
        MusicSortType.DIFFICULTY_ASC => music.IndexDifficulty,
        MusicSortType.DIFFICULTY_DESC => -music.IndexDifficulty,
        // Songs without a type come last.
        MusicSortType.MUSIC_TYPE => int.TryParse(music.MusicType[0], CultureInfo.InvariantCulture, out int type) ? type : short.MaxValue,
        MusicSortType.ALPHABET or MusicSortType.FILTER_ACHIEVEMENT or MusicSortType.FILTER_WITHOUT_ACHIEVEMENT => music.IndexAlphabet,
        MusicSortType.FILTER_MY_OFTEN_PLAY => -music.IndexMyOftenPlay,
        MusicSortType.FILTER_WORLD_OFTEN_PLAY => -music.IndexWorldOftenPlay,
        MusicSortType.FILTER_WORLD_FAVORITE_PLAY => -music.IndexWorldFavorateCount,
        _ => IsByRelease(sort) ? 0 : music.Index,
    };

    private static bool PassesFilter(Data music, MusicSortType sort) => sort switch
    {
        MusicSortType.FILTER_SOLO => music.Group?.GroupType != GROUP_TYPE.GROUP,
        MusicSortType.FILTER_GROUP => music.Group?.GroupType != GROUP_TYPE.SOLO,
        MusicSortType.FILTER_MY_OFTEN_PLAY => music.IndexMyOftenPlay != -1,
        MusicSortType.FILTER_BONUS => music.IsAnniversary,
        MusicSortType.FILTER_ACHIEVEMENT => music.IsAchievement,
        MusicSortType.FILTER_WITHOUT_ACHIEVEMENT => !music.IsAchievement,
        MusicSortType.FILTER_WORLD_OFTEN_PLAY => music.IndexWorldOftenPlay != -1,
        MusicSortType.FILTER_WORLD_FAVORITE_PLAY => music.IndexWorldFavorateCount != -1,
        _ => true,
    };
}
