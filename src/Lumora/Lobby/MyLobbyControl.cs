using System.Globalization;

namespace Lumora;

/// <summary>The backgrounds of the lobby: which the player owns and has put up, and which of those on sale are looked at.</summary>
public static class MyLobbyControl
{
    private const string SeenKey = "mylobby_bg_new_";

    public enum HaveSortType
    {
        ALL,
        HAVE,
        NOTHAVE,
    }

    private static readonly HashSet<int> owned = [];

    /// <summary>Seconds that each background stays.</summary>
    public static int SlideAppearTime { get; set; } = 2;

    /// <summary>So many can take turns.</summary>
    public static int MaxEquipBGCount { get; set; } = 5;

    /// <summary>The owned backgrounds are known.</summary>
    public static bool IsOpened { get; private set; }

    /// <summary>The way of selling that is looked at; null for all.</summary>
    public static LobbyBgStoreDataControl.SELL_TYPE? Tap { get; set; }

    public static HaveSortType Have { get; set; }

    /// <summary>The group whose backgrounds are looked at; -1 for all.</summary>
    public static int SelectedGroupId { get; set; } = -1;

    /// <summary>The offers that are looked at.</summary>
    public static List<LobbyBgStoreDataControl.Data> DataList => LobbyBgStoreDataControl.DisplayList.FindAll(static it =>
        (Tap is null || it.SellType == Tap)
        && (Have == HaveSortType.ALL || IsHaveBgState(it.LobbyBgID) == (Have == HaveSortType.HAVE))
        && (SelectedGroupId == -1 || it.Background?.GroupID == SelectedGroupId));

    public static void Close()
    {
        IsOpened = false;
        owned.Clear();
        SortTypeReset();
    }

    public static void SortTypeReset() => (Tap, Have, SelectedGroupId) = (null, HaveSortType.ALL, -1);

    public static bool IsHaveBgState(short background) => owned.Contains(background);

    public static bool IsEquipped(short background) => UserControl.IsOpened && UserControl.MyLobbySlide.Contains(background);

    /// <summary>The player owns another background.</summary>
    public static void AddMyLobbBgList(short background) => owned.Add(background);

    /// <summary>The offer of a background; null for one that nobody sells.</summary>
    public static LobbyBgStoreDataControl.Data? FindBgStoreDataFromBgCode(short background) => LobbyBgStoreDataControl.GetStoreData(background);

    /// <summary>There is an offer that has begun since the player came to the game, and that they have not seen yet.</summary>
    public static bool HasNewItem =>
        LobbyBgStoreDataControl.DisplayList.Exists(static it => it.StartAt > LoginControl.createdAt && Prefs.GetInt(KeyOf(it.Code)) != 1);

    /// <summary>The player has all offers before them.</summary>
    public static void RefreshNewItem() => LobbyBgStoreDataControl.DisplayList.ForEach(static it => Prefs.SetInt(KeyOf(it.Code), 1));

    /// <summary>Takes down what can no longer be shown; something always stays.</summary>
    public static void RefreshMyBG()
    {
        List<int> shown = UserControl.MyLobbySlide;
        foreach (int code in shown.ToArray())
            if (LobbyBgDataControl.Find((short)code) is not { } background || background.GroupID == InventoryControl.NotAvailableGroupCode)
            {
                Account.changeLobbyBgList(null, code, false);
                shown.Remove(code);
            }
        if (shown.Count > 0 || LobbyBgDataControl.DefaultBGData.FirstOrDefault() is not { } first)
            return;
        Account.changeLobbyBgList(null, first.Code, true);
        shown.Add(first.Code);
    }

    /// <summary>Fetches what the player owns.</summary>
    public static NetworkHandler getMyLobbyBgList(Action<int>? callback) => Account.getMyLobbyBgList((handle, list) =>
    {
        if (list is not null)
        {
            owned.Clear();
            owned.UnionWith(list.Select(static it => (int)it.bgCode));
            IsOpened = true;
        }
        callback?.Invoke(handle.code);
    });

    /// <summary>Puts a background up, or takes it down.</summary>
    public static NetworkHandler changeLobbyBgList(Action<int>? callback, short background, bool isEquipped) => Account.changeLobbyBgList(handle =>
    {
        if (handle.isSucceed && isEquipped)
        {
            UserControl.MyLobbySlide.Add(background);
            TrackingBusinessControl.SendBackground(background);
        }
        else if (handle.isSucceed)
            UserControl.MyLobbySlide.Remove(background);
        callback?.Invoke(handle.code);
    }, background, isEquipped);

    /// <summary>Takes a background in place of all others.</summary>
    public static NetworkHandler changeMyLobbyBg(Action<int>? callback, short code) => Account.changeMyLobbyBg(call =>
    {
        if (call.isSucceed)
        {
            UserControl.MyLobbySlide.Clear();
            UserControl.MyLobbySlide.Add(code);
            TrackingBusinessControl.SendBackground(code);
        }
        callback?.Invoke(call.code);
    }, code);

    private static string KeyOf(short offer) => SeenKey + offer.ToString(CultureInfo.InvariantCulture);
}
