namespace Lumora;

/// <summary>The bar above the scenes with name, currencies and menu.</summary>
public sealed class TopViewControl : Component
{
    public static TopViewControl? Instance { get; private set; }

    protected override void Awake() => Instance ??= this;

    protected override void OnDestroy()
    {
        Close();
        if (Instance == this)
            Instance = null;
    }

    public void Open()
    {
        Popup.CloseSound = Popup.CancelSound = "cancel.a.bytes";
        Popup.DecideSound = "decide.a.bytes";
        Popup.SelectSound = "easy.a.bytes";
        Popup.OnPopupShowEvents -= HideSceneBehindPopup;
        Popup.OnPopupShowEvents += HideSceneBehindPopup;
        ViewControl.InnerOpen();
    }

    public void Close()
    {
        Popup.OnPopupShowEvents -= HideSceneBehindPopup;
        Popup.CloseSound = Popup.CancelSound = Popup.DecideSound = Popup.SelectSound = null;
        ViewControl.InnerClose();
    }

    public void UpdateScene(SceneControl.SCENE_TYPE sceneType) { }

    public void OnMoreAreaClose() { }

    /// <summary>There is no help button yet.</summary>
    public void RefreshHelpButton(bool isEnabled) { }

    public void HideSceneLayout() => SetSceneLayout(visible: false);

    public void ShowSceneLayout() => SetSceneLayout(visible: true);

    private static void SetSceneLayout(bool visible)
    {
        BroadcastTunnel<int, bool>.Notify(SceneControl.SCREEN_LOCK, !visible);
        if (SceneControl.SceneInstance?.SceneViewComponent is not { } view || !view.IsAlive())
            return;
        if (visible)
            view.ShowCanvases();
        else
            view.HideCanvases();
    }

    private static void HideSceneBehindPopup(bool isHiding)
    {
        if (isHiding)
            SceneControl.HideScene();
        else
            SceneControl.ShowScene();
    }
}
