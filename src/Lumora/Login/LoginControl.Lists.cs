using System.Globalization;

namespace Lumora;

// How the player likes lists of songs and groups to be.
public static partial class LoginControl
{
    private const string GroupSortingKey = "rmfnqthxldr", MusicSortingKey = "abwlrthxlda", SortTypeKey = "fewafiawvafxawef";
    private const string FavoriteSortKey = "zyvaxavarryz", MusicFavoriteKey = "faewaacaberryzef", GroupFavoriteKey = "aeeaacaberryzxez";
    private const int ByName = (int)GroupSortType.ALPHABET;

    /// <summary>A <see cref="GroupSortType"/>. Other lists of groups go by names where it is 0, else by debuts.</summary>
    public static int GroupSorting
    {
        get => Prefs.GetInt(GroupSortingKey, ByName) is var order && FavoriteControl.Holds(order) ? order : ByName;
        set => Prefs.SetInt(GroupSortingKey, value);
    }

    public static MusicSortType MusicSorting
    {
        get => Prefs.GetChoice<MusicSortType>(MusicSortingKey) is { } order && FavoriteControl.Holds((int)order) ? order : MusicSortType.NEW_SONG;
        set => Prefs.SetInt(MusicSortingKey, (int)value);
    }

    public static SelectMusicControl.OPTION SortType
    {
        get => UserControl.Prefs.GetChoice<SelectMusicControl.OPTION>(SortTypeKey) ?? SelectMusicControl.OPTION.Music;
        set => UserControl.Prefs.SetInt(SortTypeKey, (int)value);
    }

    /// <summary>Favourites come first.</summary>
    public static bool IsFavoriteSort
    {
        get => UserControl.Prefs.GetInt(FavoriteSortKey, 0) != 0 && !FavoriteControl.IsAwaited;
        set => UserControl.Prefs.SetInt(FavoriteSortKey, value ? 1 : 0);
    }

    /// <summary>The favourites that were added, and those that were taken away, since the server last heard of it.</summary>
    public static Dictionary<int, bool> MusicFavoriteList
    {
        get => ReadFlags(MusicFavoriteKey);
        set => WriteFlags(MusicFavoriteKey, value);
    }

    public static Dictionary<int, bool> GroupFavoriteList
    {
        get => ReadFlags(GroupFavoriteKey);
        set => WriteFlags(GroupFavoriteKey, value);
    }

    /// <summary>Written as "1021,1,1033,0".</summary>
    private static Dictionary<int, bool> ReadFlags(string key)
    {
        Dictionary<int, bool> flags = [];
        foreach (string[] pair in UserControl.Prefs.GetString(key, "").Split(',').Chunk(2))
            if (pair.Length == 2 && int.TryParse(pair[0], CultureInfo.InvariantCulture, out int code))
                flags[code] = pair[1] == "1";
        return flags;
    }

    private static void WriteFlags(string key, Dictionary<int, bool> flags) =>
        UserControl.Prefs.SetString(key, string.Join(',', flags.Select(static flag => $"{flag.Key},{(flag.Value ? 1 : 0)}")), forceSave: true);
}
