namespace Lumora;

/// <summary>The hub: the menu, the way to the songs, the news and the player's own corner. It comes when the scene has greeted the player.</summary>
public sealed class LobbyView : SceneView
{
    public enum EVENT
    {
        Ready,
        Inventory,
        Mission,
        Store,
        Message,

        /// <summary>The events of the season.</summary>
        MissionEvent,

        /// <summary>The picture behind all: whoever touches it wants to see it alone.</summary>
        MyLobbyEffect = 12,
        MyCollection,

        /// <summary>The argument is the holder.</summary>
        ThemeCard,
    }

    public SceneObject hub = null!;

    /// <summary>All that stands before the picture.</summary>
    public AnimationPlayer panels = null!;
    public LobbyNewsView newsView = null!;
    public LobbyCardAreaView cardArea = null!;
    public LobbyMyLobbyView myLobbyView = null!;
    public SceneObject missionNewMark = null!, storeNewMark = null!, cardBookNewMark = null!, eventMark = null!;
    public Badge messageNewMark = null!;
    public MissionNavigator missionNavigator = null!;
    public SceneObject btnReady = null!, readyText = null!;
    public RawImage readyAutograph = null!;

    public bool ArePanelsAway { get; private set; }

    /// <summary>Popups hide the scene as a whole, and show it again: this is apart from that.</summary>
    public override void Show() => hub.SetActive(true);

    public override void Hide() => hub.SetActive(false);

    /// <summary>Clears the view of the picture, or brings the panels back.</summary>
    public void SwitchPanels() => panels.Play((ArePanelsAway = !ArePanelsAway) ? "Leave" : "Return");

    /// <summary>Hides the buttons behind an error that only a restart gets the player out of.</summary>
    public void SetMenuButton(bool isActive) => hub.SetActive(isActive);

    /// <param name="signature">Takes the place of the words; null for none.</param>
    public void SetReadyBtn(WWWFile.DownloadPath? signature) => Autograph.Show(readyAutograph, readyText, signature);

    /// <summary>Called by the layout.</summary>
    private void OnPress(EVENT pressed) => DoEvent(pressed, null);

    /// <summary>The same.</summary>
    private void OnCard(SceneObject pressed) => DoEvent(EVENT.ThemeCard, pressed.Get<LiveThemeHolder>());
}
