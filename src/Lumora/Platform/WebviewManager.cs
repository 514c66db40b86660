namespace Lumora;

/// <summary>The web view within the game. There is none yet, so the system's browser opens the pages.</summary>
public static class WebviewManager
{
    private const int NoBrowser = 200203008;

    public static WebviewRoot? root { get; set; }

    public static void Show(string uri, Action? onHide = null)
    {
        Open(uri);
        onHide?.Invoke();
    }

    public static void ShowWithoutURIEncoded(string uri, Action? onHide = null) => Show(uri, onHide);

    /// <summary>Opens a page in the system's browser, or tells the player that there is none.</summary>
    public static void Open(string address)
    {
        if (!Browser.Open(address))
            Toast.Show(NoBrowser);
    }
}
