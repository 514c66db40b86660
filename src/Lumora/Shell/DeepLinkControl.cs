namespace Lumora;

/// <summary>Takes the links that open the game or reach it from a second start, and passes them to <see cref="URLSchemeReceiver"/>.</summary>
public sealed class DeepLinkControl : Component
{
    private IDisposable? listening;

    /// <summary>The link that the game was started with.</summary>
    public static string? StartLink { get; set; }

    public static DeepLinkControl? Instance { get; private set; }

    /// <summary>Host word and query of the last link.</summary>
    public string deepLink { get; private set; } = "";

    protected override void Awake()
    {
        if (Instance.IsAlive())
            return;
        Instance = this;
        listening = HandOver.Listen(OnDeepLinkActivated);
        if (StartLink is { } link)
        {
            StartLink = null;
            OnDeepLinkActivated(link);
        }
    }

    protected override void OnDestroy()
    {
        listening?.Dispose();
        if (Instance == this)
            Instance = null;
    }

    public void OnDeepLinkActivated(string url)
    {
        if (url.Split('/') is { Length: >= 3 } parts)
            deepLink = parts[2];
        URLSchemeReceiver.Instance?.Receive(url);
    }
}
