namespace com.vexmoor.project.app.control;

/// <summary>
/// Shows one scene at a time. A switch first loads an empty scene, so that everything of the old one is gone before
/// the new one comes; one further request may wait meanwhile.
/// </summary>
public static class SceneControl
{
    public enum SCENE_TYPE
    {
        None,
        Entry,
        Title,
        Lobby,
        Inventory,
        CardBook,
        Help,
        SelectMusic,
        SelectMusicLum,
        IngameLoading,
        Ingame,
        Result,
        LiveThemeBook,
        CardDetail,
    }

    /// <summary>Told on the bus of locks: true when the scene is hidden, false when it is shown again.</summary>
    public const int SCREEN_LOCK = 7775;

    /// <summary>The empty scene between two others.</summary>
    public const string TransitionScene = "NextScene";

    private sealed record WaitData(SCENE_TYPE SceneId, Action? Callback, Action? Changing);

    private static readonly Dictionary<SCENE_TYPE, Func<Scene>> SingleFactory = new()
    {
        [SCENE_TYPE.Entry] = static () => new EntryScene(),
        [SCENE_TYPE.Title] = static () => new TitleScene(),
        [SCENE_TYPE.Lobby] = static () => new LobbyScene(),
        [SCENE_TYPE.Inventory] = static () => new InventoryScene(),
        [SCENE_TYPE.CardBook] = static () => new CardBookScene(),
        [SCENE_TYPE.Help] = static () => new HelpScene(),
        [SCENE_TYPE.SelectMusic] = static () => new SelectMusicScene(),
        [SCENE_TYPE.SelectMusicLum] = static () => new SelectMusicLumScene(),
        [SCENE_TYPE.IngameLoading] = static () => new IngameLoadingScene(),
        [SCENE_TYPE.Ingame] = static () => new IngameScene(),
        [SCENE_TYPE.Result] = static () => new ResultScene(),
        [SCENE_TYPE.LiveThemeBook] = static () => new LiveThemeBookScene(),
        [SCENE_TYPE.CardDetail] = static () => new CardDetailScene(),
    };

    /// <summary>The scenes to which the back key leads from here, the nearest on top; below all of them lies the lobby.</summary>
    private static readonly Stack<SCENE_TYPE> WayBack = new();

    private static WaitData? WaitScene;

    public static bool IsOpened { get; private set; }

    /// <summary>Rises with every request; whoever answers late compares it and gives up.</summary>
    public static int Generation { get; private set; }

    /// <summary>Where the back key leads.</summary>
    public static SCENE_TYPE PrevSceneId => WayBack.TryPeek(out SCENE_TYPE scene) ? scene : SCENE_TYPE.Lobby;

    /// <summary>The player has come by way of the songs, and will go back to them.</summary>
    public static bool IsFromSongs => WayBack.Any(IsMusicSelection);

    public static SCENE_TYPE SceneId { get; private set; }

    public static SceneObject? SceneObject { get; private set; }

    public static Scene? SceneInstance { get; private set; }

    public static Action? Callback { get; private set; }

    public static Action? ChangingCallback { get; private set; }

    public static SceneLoad? AsyncManager { get; private set; }

    public static SceneLoad? AsyncManagerNext { get; private set; }

    public static bool IsSceneChanging { get; private set; }

    public static bool IsUpdateGC { get; set; }

    public static Action? CompleteListener { get; set; }

    public static Action? ChangingListener { get; set; }

    public static int HideCount { get; private set; }

    public static bool IsHideScene => HideCount > 0;

    public static bool IsSuspended { get; private set; }

    public static bool IsResumeStart { get; private set; }

    public static bool IsEnableBackButton { get; set; }

    public static bool IsTutorialBackbuttonLock { get; set; }

    /// <summary>The name of the scene, which is also that of its root object.</summary>
    public static string SceneName(SCENE_TYPE scene) => scene == SCENE_TYPE.None ? "Game" : $"{scene}Scene";

    public static void Open()
    {
        Close();
        IsOpened = true;
        ClearValues();
        IsEnableBackButton = true;
    }

    public static void Close()
    {
        Generation++;
        IsOpened = false;
        SceneObject?.Destroy();
        IsEnableBackButton = false;
        SceneId = SCENE_TYPE.None;
        WayBack.Clear();
        SceneObject = null;
        CloseInstance();
        ClearValues();
    }

    private static void ClearValues()
    {
        IsSceneChanging = IsUpdateGC = IsSuspended = IsResumeStart = false;
        HideCount = 0;
        Callback = ChangingCallback = CompleteListener = ChangingListener = null;
        AsyncManager = AsyncManagerNext = null;
        WaitScene = null;
    }

    private static void CloseInstance()
    {
        Scene? closing = SceneInstance;
        SceneInstance = null;
        closing?.Close();
    }

    /// <summary>Asks for a switch.</summary>
    /// <param name="sceneId">The scene to show.</param>
    /// <param name="callback">Runs once when its controller is open.</param>
    /// <param name="changing">Runs once when the old scene is gone.</param>
    public static void OpenScene(SCENE_TYPE sceneId, Action? callback = null, Action? changing = null)
    {
        Generation++;
        if (AsyncManagerNext is not null || AsyncManager is not null)
        {
            if (WaitScene is null)
                WaitScene = new(sceneId, callback, changing);
            else
                Refuse(1, sceneId);
            return;
        }
        if (WaitScene is not null)
        {
            Refuse(2, sceneId);
            return;
        }

        SetWayBack(sceneId);
        SceneId = sceneId;
        SceneObject = null;
        CloseInstance();
        Callback = callback;
        ChangingCallback = changing;
        IsSceneChanging = true;
        AsyncManagerNext = Scenes.LoadAsync(TransitionScene);
    }

    private static void Refuse(int reason, SCENE_TYPE sceneId)
        => DebugX.LogError($"OPEN_SCENE_DUPLICATED_EXCEPTION#{reason}:{sceneId}, WAIT:{WaitScene!.SceneId}, CURRENT:{SceneId}");

    /// <summary>Whoever opens a scene that lies on the way back has gone back to it. Nobody goes back into a song.</summary>
    private static void SetWayBack(SCENE_TYPE target)
    {
        if (target is SCENE_TYPE.Entry or SCENE_TYPE.Title or SCENE_TYPE.Lobby)
            WayBack.Clear();
        else if (WayBack.Contains(target))
            while (WayBack.Pop() != target) { }
        else if (SceneId != target && SceneId is SCENE_TYPE.Lobby or SCENE_TYPE.Inventory or SCENE_TYPE.CardBook or SCENE_TYPE.Help
            or SCENE_TYPE.SelectMusic or SCENE_TYPE.SelectMusicLum or SCENE_TYPE.LiveThemeBook or SCENE_TYPE.CardDetail)
            WayBack.Push(SceneId);
    }

    public static void Update()
    {
        if (!SceneObject.IsAlive())
        {
            if (AsyncManagerNext is not null)
            {
                if (AsyncManagerNext.IsDone)
                {
                    AsyncManagerNext = null;
                    OnNextScene();
                }
                return;
            }
            if (AsyncManager is { IsDone: true })
                OpenController();
        }

        if (IsResumeStart)
        {
            IsResumeStart = IsSuspended = false;
            SceneInstance?.AppResume();
        }
        else if (IsSuspended)
            return;

        bool completed = AsyncManager is { IsDone: true };
        if (completed)
            CompleteSwitch();
        SceneInstance?.Update();

        if (completed && WaitScene is { } waiting)
        {
            WaitScene = null;
            OpenScene(waiting.SceneId, waiting.Callback, waiting.Changing);
        }
    }

    private static void OnNextScene()
    {
        Action? changing = ChangingCallback;
        ChangingCallback = null;
        changing?.Invoke();
        Popup.LeaveBehind();
        ChangingListener?.Invoke();
        Prefs.Save();
        WWWFile.RemoveUnusedRamCacheAll();
        Startup.SetDragThreshold(IsMusicSelection(SceneId));
        AsyncManager = Scenes.LoadAsync(SceneName(SceneId));
    }

    private static bool IsMusicSelection(SCENE_TYPE scene) => scene is SCENE_TYPE.SelectMusic or SCENE_TYPE.SelectMusicLum;

    private static void OpenController()
    {
        SceneObject = World.Find(SceneName(SceneId));
        if (SceneObject is null)
        {
            DebugX.LogError($"The scene {SceneName(SceneId)} has no root object of its name: the screen stays empty");
            return;
        }
        if (IsHideScene)
            KilnExtension.HideTransform(SceneObject.Node);

        MainView? mainView = SceneObject.Get<MainView>();
        // The toolkit draws with a camera of its own, which has nothing to do on a screen of canvases.
        if (Startup.Instance?.MainUICamera is { } camera && camera.IsAlive())
            camera.Object.SetActive(mainView.IsAlive());
        SceneInstance = SingleFactory[SceneId]();
        SceneInstance.Open(mainView, SceneObject.Get<SceneView>());
        TopViewControl.Instance?.UpdateScene(SceneId);
    }

    private static void CompleteSwitch()
    {
        Action? callback = Callback;
        Callback = null;
        callback?.Invoke();
        CompleteListener?.Invoke();
        AsyncManager = null;
        IsSceneChanging = false;
        if (SceneId != SCENE_TYPE.Ingame)
            KilnExtension.UnloadUnusedAndGC(TimeControl.CurrentTime);
    }

    /// <summary>
    /// The back key goes to an overlay that swallows it, then to the front popup, then to the scene. It does nothing while the front popup has stepped
    /// aside for what is about to come.
    /// </summary>
    public static void Back()
    {
        if (!IsEnableBackButton || IsTutorialBackbuttonLock || Wait.IsActive || Fade.IsActive || LoadingIndicator.IsActive || Toast.IsActive)
            return;
        if (Popup.Focused is { } front)
        {
            if (!front.IsAside && !IsWriting(front))
                front.OnBack();
        }
        else
            SceneInstance?.Back();
    }

    /// <summary>The key leaves the field: what stands in the others of the form is not thrown away with it.</summary>
    private static bool IsWriting(Popup form) => CanvasFocus.Current is InputField && form.Object.GetAllInChildren<InputField>().Count > 1;

    public static void AppSuspend()
    {
        if (IsSuspended)
            return;
        IsSuspended = true;
        SceneInstance?.AppSuspend();
    }

    /// <summary>The scene hears of it at the start of the next frame.</summary>
    public static void AppResume()
    {
        if (IsSuspended)
            IsResumeStart = true;
    }

    public static void HideScene()
    {
        if (++HideCount != 1 || SceneInstance is { StaysBehindPopups: true })
            return;
        if (SceneObject.IsAlive())
            KilnExtension.HideTransform(SceneObject.Node);
        TopViewControl.Instance?.HideSceneLayout();
    }

    public static void ShowScene()
    {
        HideCount = Math.Max(0, HideCount - 1);
        if (HideCount > 0)
            return;
        if (SceneObject.IsAlive())
        {
            KilnExtension.ShowTransform(SceneObject.Node);
            BroadcastTunnel<int, bool>.Notify(SCREEN_LOCK, false);
        }
        TopViewControl.Instance?.ShowSceneLayout();
    }
}
