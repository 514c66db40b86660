using System.Collections;

namespace com.vexmoor.project.app.view;

/// <summary>
/// The turning ring over the whole screen while something loads. Two parties can hold it, one for all requests and one
/// for the server's time; it goes when neither does.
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

    /// <summary>An emblem, and the alpha that all of them share.</summary>
    private readonly record struct EmblemUnit(UICache e, CanvasGroup? c);

    public Graphic loading = null!;

    /// <summary>Degrees a frame.</summary>
    public float rotateSpeed = 10;

    public CanvasGroup circleCanvasGroup = null!;
    public CanvasGroup shadowCanvasGroup = null!;

    /// <summary>Seconds for which a smooth start shows nothing: most requests are over by then.</summary>
    public float waitTime = 0.5f;

    public float fadeInTime = 0.5f;
    public float fadeStartAplha;

    /// <summary>What further emblems are copied from.</summary>
    public SceneObject cacheBase = null!;

    private readonly List<IOperation> operations = [];
    private EmblemUnit[] emblems = [];
    private int emblemIndex, framesToHide;
    private float rotate;
    private double startTime;

    public static LoadingIndicator? Instance { get; private set; }

    public static bool IsOne { get; private set; }

    public static bool IsTwo { get; private set; }

    public static bool IsActive => Instance is { IsActivate: true };

    public RENDER RenderState { get; private set; }

    public static new void Active() => IsOne = Take(isSmooth: false);

    /// <summary>Shows nothing at first and then fades in.</summary>
    public static void ActiveWithSmooth() => IsOne = Take(isSmooth: true);

    /// <summary>
    /// Shows until the operation is over, however it ends: <code>yield return LoadingIndicator.While(call);</code>
    /// </summary>
    /// <param name="operation">What goes on.</param>
    /// <param name="isSmooth">Shows nothing at first and then fades in.</param>
    public static T While<T>(T operation, bool isSmooth = false) where T : IOperation
    {
        if (operation.IsDone)
            return operation;
        IsOne = Take(isSmooth);
        Instance?.operations.Add(operation);
        return operation;
    }

    public static void ActiveTwo() => IsTwo = Take(isSmooth: true);

    /// <summary>One call lets go whatever number of calls took hold.</summary>
    public static void Complete()
    {
        if (Instance is not { } it || !IsOne)
            return;
        IsOne = false;
        it.framesToHide = 2;
    }

    public static void CompleteTwo()
    {
        if (Instance is not { } it || !IsTwo)
            return;
        IsTwo = false;
        it.framesToHide = 2;
    }

    public static void CompleteAll()
    {
        Complete();
        CompleteTwo();
    }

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
        IsOne = IsTwo = false;
        SetupEmblems();
        Hide();
    }

    protected override void OnDestroy()
    {
        if (Instance != this)
            return;
        Instance = null;
        IsOne = IsTwo = false;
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
        if (operations.RemoveAll(static it => it.IsDone) > 0 && operations.Count == 0)
            Complete();
        // Not at once: one request after another must not make the screen blink.
        if (framesToHide > 0 && --framesToHide == 0 && !IsOne && !IsTwo)
        {
            Hide();
            StopEmblem();
            BroadcastTunnel<int, bool>.Notify(SCREEN_LOCK, false);
            return;
        }
        if (RenderState == RENDER.Render)
            return;
        float elapsed = Elapsed.GameTime(startTime, RenderState == RENDER.Wait ? waitTime : fadeInTime);
        if (elapsed < 1 && RenderState == RENDER.FadeIn)
            SetAlpha(elapsed);
        else if (elapsed >= 1)
            Enter(RenderState == RENDER.Wait && fadeInTime > 0 ? RENDER.FadeIn : RENDER.Render);
    }

    /// <summary>False without the overlay, which nobody can hold then.</summary>
    private static bool Take(bool isSmooth)
    {
        if (Instance is not { } it)
            return false;
        it.framesToHide = 0;
        // What ended unseen must not end this hold.
        it.operations.RemoveAll(static operation => operation.IsDone);
        if (!it.IsActivate)
            it.FireShowIndicator(isSmooth);
        return true;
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
