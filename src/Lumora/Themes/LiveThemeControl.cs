namespace Lumora;

/// <summary>The live themes that the player collects. There are none yet.</summary>
public static class LiveThemeControl
{
    /// <summary>A card of a live theme that the player has.</summary>
    public sealed record ThemeCardItem(short CardID, int GroupCode, int ArtistID)
    {
        public bool IsEquip { get; set; }

        public bool IsBackground { get; set; }
    }

    public sealed record LiveThemeItem(short Code, int GroupCode, short OrderIndex);

    public static bool IsOpened => false;

    /// <summary>Every theme, in order.</summary>
    public static List<LiveThemeItem> AllLiveThemeList { get; } = [];

    /// <summary>The cards that the player has.</summary>
    public static Dictionary<short, ThemeCardItem> LiveThemeCardMap { get; } = [];

    /// <summary>The book of themes may be opened.</summary>
    public static bool IsLiveThemeOpen { get; set; } = true;

    /// <summary>Movies and sounds that the player may watch and that are not on this machine.</summary>
    public static List<WWWFile.DownloadPath> GetNeedResourceList() => [];

    public static void Close() { }

    /// <summary>Fetches what the player has collected.</summary>
    public static void GetList(Action<int>? callback) => callback?.Invoke(GameControl.Succeeded);

    /// <summary>The player may hear another sound.</summary>
    public static void AddLiveThemeSound(short code) { }

    /// <summary>The player may watch another movie.</summary>
    public static void AddLiveThemeVideo(short code) { }

    /// <summary>The player has got a card: it enters the book and is shown.</summary>
    /// <param name="card">The card.</param>
    /// <param name="texts">The words of its popup.</param>
    /// <param name="callback">Runs in any case.</param>
    public static void ShowNewCard(LiveThemeCardContext card, ProvideControl.Param texts, Action? callback) => callback?.Invoke();
}
