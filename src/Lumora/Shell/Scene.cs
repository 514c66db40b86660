namespace com.vexmoor.project.app.control.based;

public enum SYSTEM_EVENT
{
    Layout = 1001,
    Back = 1011,
    AppSuspend = 1021,
    AppResume = 1022,
}

/// <summary>
/// Drives one scene: a numbered state with an action per frame and one for its end, and hooks for what happens to
/// the scene. A controller lives from the opening of its scene to the next switch and is never used again.
/// </summary>
public abstract class Scene
{
    private const int BackEvent = 10001, SuspendEvent = 10002, ResumeEvent = 10003;
    private const int LeavingState = -1;

    private Action? stateFunctor;
    private Action? stateCloseFunctor;
    private Action? multipleTasks;
    private Action? endsOfListening;

    public MainView? MainViewComponent { get; private set; }

    public SceneView? SceneViewComponent { get; private set; }

    /// <summary>What the scene declares about itself; "topView" makes the top bar hide and show with it.</summary>
    public Dictionary<string, string> Capabilities { get; } = [];

    public int State { get; private set; }

    public bool IsOpened => SceneViewComponent.IsAlive() || MainViewComponent.IsAlive();

    /// <summary>While true the scene refuses to be left.</summary>
    public virtual bool IsLocked => false;

    /// <summary>Not when the player has left already: what comes back late from a popup or a call leads nowhere.</summary>
    private bool CanLeave => IsOpened && !IsLocked;

    /// <summary>Popups lie over the scene instead of taking its place.</summary>
    public virtual bool StaysBehindPopups => false;

    public virtual void OnOpen() { }

    public virtual void OnClose() { }

    /// <summary>After opening, and whenever the view asks for a new layout.</summary>
    public virtual void OnLayout() { }

    /// <summary>Every frame, before the state's action.</summary>
    public virtual void OnUpdate() { }

    public virtual void OnBack() { }

    public virtual void OnAppSuspend() { }

    public virtual void OnAppResume() { }

    /// <summary>Draws anew after a change that concerns every screen.</summary>
    public virtual void Refresh() { }

    public static void RefreshScene() => SceneControl.SceneInstance?.Refresh();

    public void Open(MainView? mainView, SceneView? sceneView)
    {
        MainViewComponent = mainView;
        if (mainView.IsAlive())
        {
            mainView.AddEvent(BackEvent, (_, _) => Back());
            mainView.AddEvent(SuspendEvent, (_, _) => OnAppSuspend());
            mainView.AddEvent(ResumeEvent, (_, _) => OnAppResume());
        }
        SceneViewComponent = sceneView;
        if (sceneView.IsAlive())
        {
            sceneView.BindEvent(SYSTEM_EVENT.Layout, (_, _) => OnLayout());
            sceneView.BindEvent(SYSTEM_EVENT.Back, (_, _) => Back());
            sceneView.BindEvent(SYSTEM_EVENT.AppSuspend, (_, _) => OnAppSuspend());
            sceneView.BindEvent(SYSTEM_EVENT.AppResume, (_, _) => OnAppResume());
        }
        OnOpen();
        OnLayout();
    }

    public void Close()
    {
        ServerNoticeControl.StopServerNotice();
        multipleTasks = null;
        // What was asked for in a state is no longer wanted when it comes.
        EnterState(LeavingState);
        OnClose();
        endsOfListening?.Invoke();
        endsOfListening = null;
        // It stays on the screen until the next one is there: what is pressed meanwhile must not come back to a scene that has gone.
        if (SceneViewComponent.IsAlive())
            foreach (View view in SceneViewComponent.Object.GetAllInChildren<View>(includeInactive: true))
                view.Events = null;
        MainViewComponent = null;
        SceneViewComponent = null;
    }

    public void Inactive()
    {
        if (SceneViewComponent.IsAlive())
            SceneViewComponent.Inactive();
    }

    public void Update()
    {
        OnUpdate();
        stateFunctor?.Invoke();
        multipleTasks?.Invoke();
    }

    /// <summary>Enters a state: its actions are added after this call; the old state's close action runs within it.</summary>
    public void SetState<T>(T state) where T : notnull => EnterState(state is Enum value ? Convert.ToInt32(value) : state.GetHashCode());

    private void EnterState(int state)
    {
        Action? close = stateCloseFunctor;
        State = state;
        stateFunctor = stateCloseFunctor = null;
        close?.Invoke();
    }

    public void AddStateTask(Action action) => stateFunctor += action;

    public void RemoveStateTask(Action action) => stateFunctor -= action;

    public void ResetStateTask(Action action) => stateFunctor = action;

    public void ClearStateTask() => stateFunctor = null;

    public void AddStateCloseEvent(Action action) => stateCloseFunctor += action;

    public void RemoveStateCloseEvent(Action action) => stateCloseFunctor -= action;

    public void ResetStateCloseEvent(Action action) => stateCloseFunctor = action;

    public void ClearStateCloseEvent() => stateCloseFunctor = null;

    /// <summary>Hears what <see cref="BroadcastTunnel{K,V}"/> tells until the scene closes.</summary>
    public void Listen<K, V>(K key, Action<V?> receiver) where K : notnull => endsOfListening += Listeners.Begin(key, receiver);

    /// <summary>A task for every frame, whatever the state, until it is removed or the scene closes.</summary>
    public void AddMultipleTask(Action action) => multipleTasks += action;

    public void RemoveMultipleTask(Action action) => multipleTasks -= action;

    /// <summary>Leaves this scene for another, unless it is locked.</summary>
    public void SetStateOpenScene(SceneControl.SCENE_TYPE sceneType, Action? callback = null, Action? changing = null)
    {
        if (!CanLeave)
            return;
        if (LocalConfig.ENABLE_STREAMING_MODE)
            AssetControl.EmptySoundDirectory();
        EnterState(LeavingState);
        SceneControl.OpenScene(sceneType, callback, changing);
    }

    /// <summary>The same behind the loading indicator.</summary>
    public void LeaveFor(SceneControl.SCENE_TYPE sceneType, Action? changing = null)
    {
        if (CanLeave)
            LoadingIndicator.While(Flow.Of(done => SetStateOpenScene(sceneType, done, changing)));
    }

    public void Layout() => OnLayout();

    public void AppSuspend() => OnAppSuspend();

    public void AppResume() => OnAppResume();

    public void Back()
    {
        if (TopViewControl.Instance?.CloseMenus() != true)
            OnBack();
    }
}
