namespace Lumora;

// Which cards the player has not seen yet: those that came since the book was left.
public static partial class LiveThemeControl
{
    private static readonly SeenCards Seen = new("live_theme_count", "live_theme_card_");

    /// <summary>Something has come since the login, and the book has not been opened.</summary>
    public static bool IsNew { get; private set; }

    /// <summary>Marks the first card that is new here; on a new machine all are.</summary>
    public static void CardListCompare()
    {
        foreach (short code in Seen.FindNew(LiveThemeCardMap.Keys))
            LiveThemeCardMap[code].IsNew = true;
    }

    /// <summary>The player has seen all of them.</summary>
    public static void HideNewMark()
    {
        Seen.Save(LiveThemeCardMap.Keys);
        foreach (ThemeCardItem card in LiveThemeCardMap.Values)
            card.IsNew = false;
        IsNew = false;
    }
}
