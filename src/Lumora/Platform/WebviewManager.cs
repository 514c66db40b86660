namespace Lumora;

/// <summary>The web view within the game. There is none yet, so the system's browser opens the pages.</summary>
public static class WebviewManager
{
    public static WebviewRoot? root { get; set; }

    public static void Show(string uri, Action? onHide = null)
    {
        Browser.Open(uri);
        onHide?.Invoke();
    }

    public static void ShowWithoutURIEncoded(string uri, Action? onHide = null) => Show(uri, onHide);
}
