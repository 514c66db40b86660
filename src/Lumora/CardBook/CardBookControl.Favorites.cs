namespace Lumora;

// Groups that the player likes best. They are kept on this device and by the server.
public static partial class CardBookControl
{
    public const int MY_FAVORITE_GROUP_MAX = 5;

    private const string FavoritesKey = "com.vexmoor.cardbook.user.favoritegroup.refresh";

    /// <summary>What the server has.</summary>
    private static string savedFavorites = "";

    /// <summary>Takes a group in or out, and says so.</summary>
    /// <returns>False when there are too many already.</returns>
    public static bool SetFavorite(int code)
    {
        List<int> favorites = UserControl.CardFavoriteGroupList ?? [];
        bool isRemoved = favorites.Contains(code);
        if (!isRemoved && favorites.Count >= MY_FAVORITE_GROUP_MAX)
        {
            Toast.Show(181414015);
            return false;
        }
        UserControl.CardFavoriteGroupList_ChangeCode(code);
        Toast.Show(isRemoved ? 181414024 : 181414023);
        BroadcastTunnel<string, bool>.Notify(FavoritesKey, true);
        return true;
    }

    /// <summary>Takes out the groups whose time is over.</summary>
    public static void DisplayCheckFavoriteList()
    {
        KeepFavorites(static code => GroupControl.Find(code)?.IsDisplayed(TimeControl.CurrentTime) ?? false);
        BroadcastTunnel<string, bool>.Notify(FavoritesKey, true);
    }

    /// <summary>Tells the server what has changed.</summary>
    public static void SaveFavoriteList()
    {
        // When the game starts anew, the groups go before the scene; the next login then sends what has changed.
        if (MyInfo is null || UserControl.CardFavoriteGroupList is null || !InventoryControl.IsOpened || !GroupControl.IsOpened)
            return;
        // A choice of groups for the list of songs must not count here.
        InventoryControl.UpdateDisplayGroupList(true);
        KeepFavorites(static code => InventoryControl.GetMajorGroupItem(code) is not null);
        List<int> favorites = UserControl.CardFavoriteGroupList;
        string changed = UserControl.GetSerializedString(favorites);
        if (changed == savedFavorites)
        {
            UserControl.IsCardBookGroupFavoriteServerSave = true;
            return;
        }
        LoadingIndicator.While(CardBook.setFavoriteGroup(handle =>
        {
            if (!handle.isSucceed)
                return;
            savedFavorites = changed;
            UserControl.IsCardBookGroupFavoriteServerSave = true;
        }, favorites));
    }

    /// <summary>The list of this device counts. Without one that of the server is taken; if it cannot be had, the next login asks again.</summary>
    private static void LoadFavoriteList()
    {
        if (UserControl.CardFavoriteGroupList is { } own)
        {
            if (UserControl.IsCardBookGroupFavoriteServerSave)
                savedFavorites = UserControl.GetSerializedString(own);
            SaveFavoriteList();
            return;
        }
        CardBook.getFavoriteGroup((_, favorites) =>
        {
            if (favorites is null)
                return;
            savedFavorites = UserControl.GetSerializedString(favorites);
            UserControl.CardFavoriteGroupList = favorites;
            UserControl.IsCardBookGroupFavoriteServerSave = true;
        });
    }

    private static void KeepFavorites(Predicate<int> isKept)
    {
        foreach (int code in (UserControl.CardFavoriteGroupList ?? []).Where(code => !isKept(code)).ToArray())
            UserControl.CardFavoriteGroupList_ChangeCode(code);
    }
}
