using System.Collections;

namespace com.vexmoor.project.app;

/// <summary>
/// The component of the persistent root object "Game": it hands every frame, pause and quit to
/// <see cref="SystemControl"/> and creates nothing itself.
/// </summary>
public sealed class Startup : Component
{
    public const string JapaneseFont = "NotoSansCJKjp-DemiLight";
    public const string ChineseFont = "NotoSansCJKtc-DemiLight";

    [LayoutField(Optional = true)] private UICamera? mainUICamera;

    public int DragVal = 20;
    public int SelectMusicDragVal = 5;
    public SceneControl.SCENE_TYPE StartSceneType = SceneControl.SCENE_TYPE.Entry;

    public static Startup? Instance { get; private set; }

    /// <summary>Draws the widget toolkit; the scene switcher turns it on for the scenes that use it.</summary>
    public UICamera? MainUICamera
    {
        get => mainUICamera;
        set => mainUICamera = value;
    }

    protected override void Awake()
    {
        Object.Keep();
        if (!Enabled)
            return;
        Instance = this;
        Scenes.Loaded += OnSceneLoaded;
        AssetControl.IsReturnTitle = false;
        if (mainUICamera.IsAlive())
            KilnExtension.ForceAwake(mainUICamera.Object);
    }

    protected override void Start() => StartTask(OpenGame());

    protected override void Update()
    {
        if (Instance == this)
            SystemControl.Update();
    }

    protected override void OnPause(bool paused)
    {
        if (paused)
            SystemControl.AppSuspend();
        else
            SystemControl.AppResume();
    }

    protected override void OnQuit() => PlaytimeAttendanceControl.Save();

    protected override void OnDestroy()
    {
        Scenes.Loaded -= OnSceneLoaded;
        if (Restart.IsRestarting || Instance != this)
            return;
        Instance = null;
        SystemControl.Close();
    }

    /// <summary>Nothing of this run will last, and the player does not know it yet.</summary>
    public bool MustTellOfSaving { get; set; }

    private IEnumerator OpenGame()
    {
        yield return Until.NextFrame;
        VideoControl.Instance?.StartVideoPlayer();
        new ChangeFolderName().RecursiveChangeFolderName(AppFolders.Persistent, isChangeChaos: true);
        while (AppSettings.FindSlip() is { } slip)
        {
            // The texts.
            SystemControl.Prepare();
            yield return Flow.Of(done => ViewControl.OpenSettingsSlipPopup(slip.Line, slip.Text, done));
            if (AppFolders.Fault is not null)
            {
                // Only a start finds the player a folder.
                Engine.Quit();
                yield break;
            }
            AppSettings.Reset();
        }
        SystemControl.Open();
        MustTellOfSaving = !AppFolders.IsPersistent && !Restart.IsRestarting;
        SystemControl.Start(StartSceneType);
    }

    /// <summary>A message from outside: "onPause=true" suspends the game, "onPause=false" resumes it.</summary>
    public void OnMessage(string msg)
    {
        try
        {
            if (UriQuery.ExtractKeyValues(msg).TryGetValue("onPause", out string? paused))
                OnPause(paused == "true");
        }
        catch (Exception fault)
        {
            // Whoever sent it can do nothing about that.
            DebugX.LogError($"The message '{msg}' from outside: {fault}");
        }
    }

    /// <summary>How far a finger moves before a press becomes a drag: less where the player browses songs.</summary>
    public static void SetDragThreshold(bool isSelectMusicScene)
    {
        if (Instance.IsAlive())
            CanvasInput.DragThreshold = isSelectMusicScene ? Instance.SelectMusicDragVal : Instance.DragVal;
    }

    private static void OnSceneLoaded(string name) => SwitchFontToMatchLangaugeSetting();

    /// <summary>Chinese has its own shapes for many characters: every text takes the font of the chosen language, and so do those to come.</summary>
    public static void SwitchFontToMatchLangaugeSetting() => SwitchFontToMatchLangaugeSetting(LocaleControl.LanguageBuiltInType);

    public static void SwitchFontToMatchLangaugeSetting(Language language)
    {
        (string from, string to) = language == Language.zhTW ? (JapaneseFont, ChineseFont) : (ChineseFont, JapaneseFont);
        Fonts.Default = to;
        foreach (Text text in World.All<Text>(includeInactive: true))
            if (text.Font.EndsWith(from, StringComparison.Ordinal))
                text.Font = $"Fonts/{to}";
    }

    public static void Close() => SystemControl.CloseAll();
}
