namespace Lumora;

/// <summary>The live themes, and what the player has collected of them.</summary>
public static partial class LiveThemeControl
{
    /// <summary>Told without arguments when something new is in the book.</summary>
    public const string GetKey = "com.vexmoor.livethemebook.livethemecard.get";

    public static bool IsOpened { get; private set; }

    /// <summary>The book of themes may be opened.</summary>
    public static bool IsLiveThemeOpen { get; set; } = true;

    /// <summary>Every theme, by its code.</summary>
    public static Dictionary<short, LiveThemeItem> LiveThemeMap { get; private set; } = [];

    /// <summary>The cards that the player has, in the order in which they came. The themes hold the same objects.</summary>
    public static Dictionary<short, ThemeCardItem> LiveThemeCardMap { get; private set; } = [];

    /// <summary>Every theme, in order.</summary>
    public static List<LiveThemeItem> AllLiveThemeList { get; private set; } = [];

    /// <summary>The sounds that the player may hear, and the moving pictures to watch. They can come without their cards.</summary>
    public static List<short> LiveThemeSoundList { get; private set; } = [];

    public static List<short> LiveThemeLivePhotoList { get; private set; } = [];

    /// <summary>The card touched last in the book; -1 for none.</summary>
    public static short SelectedLiveThemeCardCode { get; set; } = -1;

    /// <summary>The theme whose cards stand in the lobby; -1 for none.</summary>
    public static short LiveThemeLeaderCode { get; private set; } = -1;

    /// <summary>Fetches what the player has collected.</summary>
    public static void GetList(Action<int>? callback) => LiveTheme.getList((handle, answer) =>
    {
        if (handle.isSucceed)
            Open(answer ?? new());
        callback?.Invoke(handle.isSucceed ? GameControl.Succeeded : handle.code);
    });

    public static void Open(LiveThemeGetListResponse owned)
    {
        Close();
        IsOpened = true;
        LiveThemeLeaderCode = owned.liveThemeLeader ?? -1;
        LiveThemeSoundList = [.. owned.liveThemeSounds.Union(owned.liveThemeCards.Select(static it => it.soundState).OfType<short>())];
        LiveThemeLivePhotoList = [.. owned.liveThemeGifs.Union(owned.liveThemeCards.Select(static it => it.videoState).OfType<short>())];
        foreach (LiveThemeDataControl.Data theme in LiveThemeDataControl.Map.Values)
            if (theme.Group is { } group)
                LiveThemeMap[theme.Code] = new(theme, group);
        foreach (LiveThemeCard card in owned.liveThemeCards)
            if (FindSlot(card.cardID) is { } slot)
            {
                slot.Own(card);
                LiveThemeCardMap[card.cardID] = slot;
            }
        AllLiveThemeList = [.. LiveThemeMap.Values.OrderBy(static it => it.OrderIndex)];
        CardListCompare();
        InventoryControl.SetLiveThemeData();
    }

    public static void Close()
    {
        IsOpened = IsNew = false;
        LiveThemeMap = [];
        LiveThemeCardMap = [];
        AllLiveThemeList = [];
        LiveThemeSoundList = [];
        LiveThemeLivePhotoList = [];
        SelectedLiveThemeCardCode = LiveThemeLeaderCode = -1;
    }

    public static LiveThemeItem? FindToLiveThemeItem(short code) => LiveThemeMap.GetValueOrDefault(code);

    /// <summary>Null for a card that the player does not own.</summary>
    public static ThemeCardItem? FindToThemeCardItem(short code) => LiveThemeCardMap.GetValueOrDefault(code);

    /// <summary>The card in its theme, owned or not.</summary>
    public static ThemeCardItem? FindSlot(short code) => LiveThemeCardDataControl.Find(code) is { } card
        ? FindToLiveThemeItem(card.LiveThemeID)?.ThemeCardItemList.FirstOrDefault(it => it?.CardID == code) : null;

    public static bool CheckLiveThemeSound(short code) => LiveThemeSoundList.Contains(code);

    public static bool CheckLiveThemeLivePhoto(short code) => LiveThemeLivePhotoList.Contains(code);

    public static bool IsLiveThemeLeaderCode(short code) => code == LiveThemeLeaderCode;

    /// <summary>Movies and sounds that the player may watch and that are still to be fetched.</summary>
    public static List<WWWFile.DownloadPath> GetNeedResourceList() =>
    [
        .. LiveThemeLivePhotoList.Select(static code => LiveThemeGifDataControl.Find(code)?.VideoDownloadPath)
            .Concat(LiveThemeSoundList.Select(static code => LiveThemeSoundDataControl.Find(code)?.SoundPreviewDownloadPath))
            .OfType<WWWFile.DownloadPath>().Where(static file => !file.IsBuiltIn && !WWWFile.DownloadPathExists(file)),
    ];
}
