namespace Lumora;

/// <summary>Web pages, which the system's browser shows beside the game.</summary>
public static class WebviewManager
{
    private const int NoBrowser = 200203008;

    /// <summary>Title and colours of a frame around the page, which a browser does not have.</summary>
    private static readonly string[] FrameKeys = ["tit", "tic", "bgc", "bc", "pc"];

    /// <summary>The page is out of the game's sight at once.</summary>
    public static void Show(string uri, Action? onHide = null)
    {
        Open(WithoutFrame(uri));
        onHide?.Invoke();
    }

    /// <summary>Opens a page, or tells the player that there is no browser.</summary>
    public static void Open(string address)
    {
        if (!Browser.Open(address))
            Toast.Show(NoBrowser);
    }

    internal static string WithoutFrame(string uri)
    {
        if (uri.Split('?', 2) is not [var head, var query])
            return uri;
        string rest = string.Join('&', query.Split('&').Where(static pair => !FrameKeys.Contains(pair.Split('=')[0])));
        return rest == "" ? head : $"{head}?{rest}";
    }
}
