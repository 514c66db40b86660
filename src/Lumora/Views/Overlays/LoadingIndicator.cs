using System.Collections;
using System.Runtime.CompilerServices;

namespace com.vexmoor.project.app.view;

/// <summary>
/// The turning ring over the whole screen, which keeps fingers and keys off it. Each frame it stands for as long as
/// something is waited for, and never over the question what to do about a call that failed.
/// </summary>
public sealed class LoadingIndicator : View
{
    /// <summary>Told on the bus of locks while it shows.</summary>
    public const int SCREEN_LOCK = 7773;

    private const float AlphaMax_Circle = 1f, AlphaMax_Shadow = 0.392f;
    private const string EmblemName = "lic_";

    public enum RENDER
    {
        Wait,
        FadeIn,
        Render,
    }

    /// <summary>Seconds for which the ring stands though nothing goes on that it could wait for.</summary>
    private const float Patience = 10;

    /// <summary>One request after another must not make the screen blink.</summary>
    private const int FramesToHide = 2;

    /// <summary>What is waited for, in which scene, and by which file of the code.</summary>
    private readonly record struct Hold(IOperation Operation, int Scene, string Who)
    {
        public bool IsOver => Operation.IsDone || Operation.IsCancelled || Scene != SceneControl.Generation;
    }

    /// <summary>An emblem, and the alpha that all of them share.</summary>
    private readonly record struct EmblemUnit(UICache e, CanvasGroup? c);

    public Graphic loading = null!;

    /// <summary>Degrees a frame.</summary>
    public float rotateSpeed = 10;

    public CanvasGroup circleCanvasGroup = null!;
    public CanvasGroup shadowCanvasGroup = null!;

    /// <summary>Seconds for which nothing is seen: most requests are over by then.</summary>
    public float waitTime = 0.5f;

    public float fadeInTime = 0.5f;
    public float fadeStartAplha;

    /// <summary>What further emblems are copied from.</summary>
    public SceneObject cacheBase = null!;

    private readonly List<Hold> holds = [];
    private EmblemUnit[] emblems = [];
    private int emblemIndex, framesToHide;
    private float rotate;
    private double startTime, lastSign;

    public static LoadingIndicator? Instance { get; private set; }

    /// <summary>Something is waited for, whether the ring stands already, still, or not at all.</summary>
    public static bool IsWaiting => Instance is { } it && it.holds.Exists(static hold => !hold.IsOver);

    public static bool IsActive => Instance is { IsActivate: true };

    public RENDER RenderState { get; private set; }

    /// <summary>
    /// Stands until the operation is over, however it ends, or its scene has gone: <code>yield return LoadingIndicator.While(call);</code>
    /// It keeps fingers off at once, but is seen only when that takes long, so that nothing blinks.
    /// </summary>
    /// <param name="operation">What goes on.</param>
    /// <param name="file">Who waits.</param>
    public static T While<T>(T operation, [CallerFilePath] string file = "") where T : IOperation
    {
        if (!operation.IsDone)
            Instance?.Take(new(operation, SceneControl.Generation, Path.GetFileNameWithoutExtension(file)));
        return operation;
    }

    /// <summary>Lets go whatever is waited for.</summary>
    public static void Complete() => Instance?.holds.Clear();

    public static void Purge() => Instance = null;

    /// <summary>A task that loads the emblems that take turns in the ring.</summary>
    public static IEnumerator OnLoadEmblems(CancellableSignal? signal, List<EmblemInfo> orderList)
    {
        if (Instance is not { } it)
            yield break;
        List<WWWFile.Result?> loads = [.. orderList.Select((emblem, index) => it.LoadEmblem(index, emblem))];
        while (loads.Exists(static load => load is { Value.IsDone: false }))
            yield return Until.EndOfFrame;
        it.SetupEmblems();
    }

    public override void Show() => Object.SetActive(true);

    public override void Hide() => Object.SetActive(false);

    /// <summary>Sets how far everything has faded in, 0 to 1.</summary>
    public void SetAlpha(float a)
    {
        a = Math.Clamp(a, 0, 1);
        float start = fadeStartAplha * (1 - a);
        SetAlphas(start + AlphaMax_Circle * a, (start + a) * AlphaMax_Shadow, a);
    }

    public void HideAlpha() => SetAlphas(0, 0, 0);

    /// <summary>Finds the emblems below this object.</summary>
    public void SetupEmblems()
    {
        List<EmblemUnit> found = [];
        while (Node.Find(EmblemName + found.Count) is { } emblem)
            found.Add(new(new(emblem), emblem.FindComponent<CanvasGroup>("Image")));
        emblems = [.. found];
    }

    public void FireShowIndicator(bool isSmooth)
    {
        rotate = 0;
        Turn();
        if (isSmooth && waitTime > 0)
            Enter(RENDER.Wait);
        else if (isSmooth && fadeInTime > 0)
            Enter(RENDER.FadeIn);
        else
            Enter(RENDER.Render);
        Show();
        ShowEmblem();
        loading.Object.SetActive(true);
        BroadcastTunnel<int, bool>.Notify(SCREEN_LOCK, true);
    }

    /// <summary>Hides the emblem; the next one comes with the next frame or the next time.</summary>
    public void StopEmblem()
    {
        if (emblemIndex < emblems.Length)
            emblems[emblemIndex].e.AnimationPlayAndShow(false, isRewind: true);
        IncreaseEmblemIndex();
    }

    public void IncreaseEmblemIndex() => emblemIndex = emblemIndex + 1 < emblems.Length ? emblemIndex + 1 : 0;

    protected override void Awake()
    {
        Instance = this;
        SetupEmblems();
        Hide();
        StartTask(Watch());
    }

    protected override void OnDestroy()
    {
        if (Instance == this)
            Instance = null;
    }

    protected override void Update()
    {
        rotate += rotateSpeed;
        if (rotate > 360)
            rotate -= 360;
        Turn();
        if (Setting.IsLowQuality || emblemIndex >= emblems.Length || emblems[emblemIndex].e.animation is not { IsPlaying: false })
            return;
        StopEmblem();
        ShowEmblem();
    }

    protected override void LateUpdate()
    {
        if (RenderState == RENDER.Render)
            return;
        float elapsed = Elapsed.GameTime(startTime, RenderState == RENDER.Wait ? waitTime : fadeInTime);
        if (elapsed < 1 && RenderState == RENDER.FadeIn)
            SetAlpha(elapsed);
        else if (elapsed >= 1)
            Enter(RenderState == RENDER.Wait && fadeInTime > 0 ? RENDER.FadeIn : RENDER.Render);
    }

    private void Take(Hold hold)
    {
        holds.Add(hold);
        framesToHide = FramesToHide;
        lastSign = Clock.RealTime;
        if (!IsActivate)
            FireShowIndicator(isSmooth: true);
    }

    /// <summary>Runs in each frame, also while the ring is hidden.</summary>
    private IEnumerator Watch()
    {
        for (; ; )
        {
            yield return Until.EndOfFrame;
            holds.RemoveAll(static it => it.IsOver);
            if (holds.Count > 0 && !Client.IsPaused)
                Stand();
            else if (IsActivate && --framesToHide == 0)
            {
                Hide();
                StopEmblem();
                BroadcastTunnel<int, bool>.Notify(SCREEN_LOCK, false);
            }
        }
    }

    private void Stand()
    {
        framesToHide = FramesToHide;
        if (!IsActivate || Client.IsBusy || Background.IsBusy || SceneControl.IsSceneChanging)
            lastSign = Clock.RealTime;
        if (!IsActivate)
            FireShowIndicator(isSmooth: false);
        if (Clock.RealTime - lastSign > Patience)
        {
            DebugX.LogError($"Nothing goes on that {string.Join(" or ", holds.Select(static it => it.Who))} could wait for: the ring lets go");
            holds.Clear();
        }
    }

    private void Enter(RENDER state)
    {
        RenderState = state;
        startTime = Clock.GameTime;
        if (state == RENDER.Wait)
            HideAlpha();
        else
            SetAlpha(state == RENDER.Render ? 1 : 0);
    }

    private void Turn() => loading.Node.LocalAngle = -rotate;

    private void ShowEmblem()
    {
        if (!Setting.IsLowQuality && emblemIndex < emblems.Length)
            emblems[emblemIndex].e.AnimationPlayAndShow(true, isRewind: true);
    }

    private void SetAlphas(float circle, float shadow, float emblem)
    {
        circleCanvasGroup.Alpha = circle;
        shadowCanvasGroup.Alpha = shadow;
        foreach (EmblemUnit unit in emblems)
            if (unit.c is not null)
                unit.c.Alpha = emblem;
    }

    /// <summary>Shows a delivered emblem in place of the one that came with the program.</summary>
    private WWWFile.Result? LoadEmblem(int index, EmblemInfo emblem)
    {
        SceneObject unit = Node.Find(EmblemName + index)?.Object ?? cacheBase.Clone(Node);
        unit.Name = EmblemName + index;
        SceneObject? builtIn = unit.FindObject("Image/BuiltIn");
        return URLsControl.SetCdnTexture(unit.FindComponent<RawImage>("Image"), emblem.DownloadPath, null, (isLoaded, _) => builtIn?.SetActive(!isLoaded),
            autoSize: false, autoEnabled: true, null);
    }
}
