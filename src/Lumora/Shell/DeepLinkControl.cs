namespace Lumora;

/// <summary>
/// Takes the links that open the game or reach it from a second start. <see cref="URLSchemeReceiver"/> keeps them for
/// the lobby; the game follows the last one as soon as it doesn't tear the player out of anything.
/// </summary>
public sealed class DeepLinkControl : Component
{
    private IDisposable? listening;
    private Uri? waiting;

    /// <summary>The link that the game was started with, or started anew.</summary>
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

    protected override void Update()
    {
        if (waiting is not { } link || !IsAtRest)
            return;
        waiting = null;
        UriExecuteControl.OpenUri_AllPopupClose(link, external: true);
    }

    /// <summary>Whoever comes back after a long time finds the game started anew, and the link follows only then.</summary>
    private static bool IsAtRest =>
        !Restart.IsRestarting && !SceneControl.IsSceneChanging && !Fade.IsActive
        && SceneControl.SceneInstance is not (null or LobbyScene { IsGreeting: true })
        && SceneControl.SceneId is not (SceneControl.SCENE_TYPE.Entry or SceneControl.SCENE_TYPE.Title
            or SceneControl.SCENE_TYPE.IngameLoading or SceneControl.SCENE_TYPE.Ingame or SceneControl.SCENE_TYPE.Result);

    protected override void OnDestroy()
    {
        listening?.Dispose();
        if (Restart.IsRestarting)
            StartLink = waiting?.OriginalString;
        if (Instance == this)
            Instance = null;
    }

    public void OnDeepLinkActivated(string url)
    {
        if (url.Split('/') is { Length: >= 3 } parts)
            deepLink = parts[2];
        URLSchemeReceiver.Instance?.Receive(url);
        _ = Uri.TryCreate(url, UriKind.Absolute, out waiting);
    }
}
