namespace Lumora;

// Which groups the player likes and plays.
public abstract partial class GroupControl
{
    /// <summary>Every code in it is a favourite, whatever stands beside it.</summary>
    public static Dictionary<int, bool> FavoriteList { get; private set; } = [];

    /// <summary>Before the server is asked.</summary>
    public static void InitFavoriteLocalData()
    {
        foreach (Data group in Map.Values)
            group.OrderIndexMyOftenPlay = -1;
        FavoriteList = [];
    }

    /// <summary>The next player has favourites and plays of their own.</summary>
    internal static void ForgetPlayer()
    {
        InitFavoriteLocalData();
        UpdateFavorite();
        UpdatePlayCount();
    }

    public static void SetFavoriteList(IEnumerable<int> codes)
    {
        FavoriteList = codes.Distinct().ToDictionary(static code => code, static _ => true);
        UpdateFavorite();
    }

    /// <param name="code">The group.</param>
    /// <param name="isUserSet">The player did it: the server hears of it later.</param>
    public static void AddFavoriteGroup(int code, bool isUserSet)
    {
        FavoriteList.TryAdd(code, true);
        UpdateFavorite();
        if (isUserSet)
            SetFavoriteData(code, true);
    }

    public static void RemoveFavoriteGroup(int code)
    {
        FavoriteList.Remove(code);
        UpdateFavorite();
        SetFavoriteData(code, false);
    }

    /// <summary>Notes a change for the server.</summary>
    public static void SetFavoriteData(int code, bool isFavorite) =>
        LoginControl.GroupFavoriteList = new(LoginControl.GroupFavoriteList) { [code] = isFavorite };

    /// <summary>Tells the groups what the list says.</summary>
    public static void UpdateFavorite()
    {
        foreach (Data group in Map.Values)
            group.IsFavorite = FavoriteList.ContainsKey(group.Code);
        InventoryControl.FavoriteCount = Map.Values.Count(static group => group.IsFavorite);
    }

    /// <summary>Adds up the plays of each group's songs.</summary>
    public static void UpdatePlayCount()
    {
        foreach (Data group in Map.Values)
            group.PlayCount = 0;
        foreach (MusicControl.Data music in MusicControl.Map.Values.Where(static music => music.PlayCount > 0))
            AddGroupPlayCount(music.GroupCode, music.PlayCount);
    }

    public static void AddGroupPlayCount(int code, int count) => Find(code)?.PlayCount += count;

    public static void SetWorldOftenPlayCountList(IEnumerable<GroupCountInfo>? list)
    {
        foreach (GroupCountInfo info in list ?? [])
            Find(info.code)?.OrderIndexMyOftenPlay = info.count;
    }
}
