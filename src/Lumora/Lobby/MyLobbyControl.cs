namespace Lumora;

/// <summary>The player's own backgrounds of the lobby. They do not change yet.</summary>
public static class MyLobbyControl
{
    /// <summary>Seconds that each background stays.</summary>
    public static int SlideAppearTime { get; set; } = 2;

    /// <summary>So many can take turns.</summary>
    public static int MaxEquipBGCount { get; set; } = 5;

    /// <summary>Takes a background in place of all others.</summary>
    public static NetworkHandler changeMyLobbyBg(Action<int>? callback, short code) => Account.changeMyLobbyBg(call =>
    {
        if (call.isSucceed)
        {
            UserControl.MyLobbySlide.Clear();
            UserControl.MyLobbySlide.Add(code);
        }
        callback?.Invoke(call.code);
    }, code);

    /// <summary>The player owns another background.</summary>
    public static void AddMyLobbBgList(short bgCode) { }

    /// <summary>The offer of a background; null for one that nobody sells.</summary>
    public static LobbyBgStoreDataControl.Data? FindBgStoreDataFromBgCode(short bgCode) => LobbyBgStoreDataControl.Map.Values.FirstOrDefault(it => it.LobbyBgID == bgCode);
}
