using System.Collections;

namespace com.vexmoor.project.app.view.popup;

/// <summary>
/// Base of every dialog. It is opened with a record of what to show and answers once, when it closes, whatever closed it.
/// Plain dialogs need no class of their own.
/// </summary>
public partial class Popup : View
{
    public delegate void OnResultCallback(Popup? thiz, Result btn);

    public delegate void OnLoadedCallback(Popup thiz);

    public delegate void OnResultEndFrameCallback(Popup thiz);

    private Params? paramBuffer;
    private Result result = null!;
    private bool isStart, isPostBuild, holdsScene;
    private int stepsAside;

    public OnResultEndFrameCallback? ResultEndFrameCallback { get; set; }

    public OnResultCallback? ResultCallback { get; set; }

    public OnLoadedCallback? LoadedCallback { get; set; }

    public bool IsOpened { get; private set; }

    /// <summary>Another popup, a flow or a call goes on in its place.</summary>
    public bool IsAside => stepsAside > 0;

    public bool IsforceRemoveUnusedAndGC { get; private set; }

    public bool IsOK
    {
        get => result.isOk;
        set => result.isOk = value;
    }

    public bool IsX
    {
        get => result.isX;
        set => result.isX = value;
    }

    public int SelectButtonIndex
    {
        get => result.selectedButtonIndex;
        set => result.selectedButtonIndex = value;
    }

    public string[]? UserInputData
    {
        get => result.userData;
        set => result.userData = value;
    }

    /// <summary>The record is read again while the popup is open, so that its owner may change it.</summary>
    public Params? GetParam() => paramBuffer;

    public void ClearResult() => result.Clear();

    /// <summary>What the popup will answer.</summary>
    protected Result Answer => result;

    /// <summary>Shows the popup; one that is open answers first.</summary>
    /// <param name="p">What to show.</param>
    /// <param name="resultCallback">Runs once, when the popup closes.</param>
    /// <param name="loadedCallback">Runs once, when everything is in place for the first time.</param>
    /// <param name="resultendframeCallback">Runs once, when the height of the main message is known; only for messages that scroll.</param>
    /// <param name="forceResultRemoveUnusedGC">Frees memory two frames after the close.</param>
    public void Open(Params p, OnResultCallback? resultCallback, OnLoadedCallback? loadedCallback, OnResultEndFrameCallback? resultendframeCallback,
        bool forceResultRemoveUnusedGC)
    {
        Close();
        result.Clear();
        IsOpened = true;
        CanvasInput.Renew();
        (ResultCallback, LoadedCallback, ResultEndFrameCallback) = (resultCallback, loadedCallback, resultendframeCallback);
        IsforceRemoveUnusedAndGC = forceResultRemoveUnusedGC;
        popupBase.gameObject!.SetActive(true);
        paramBuffer = p;
        stepsAside = 0;
        // Now and not with the first build: between two popups the scene must not flash up.
        HoldScene();
        if (isStart)
            Build();
        else
            isPostBuild = true;
    }

    /// <summary>
    /// Hides the popup while another one, a flow or a call goes on, and shows it again whatever happened there:
    /// <c>yield return list.StepAside(ViewControl.Ask("Custom/Popup_Details"))</c>.
    /// </summary>
    public T StepAside<T>(T operation) where T : IOperation
    {
        if (!operation.IsDone)
            CoroutineTaskManager.AddTask(Wait());
        return operation;

        IEnumerator Wait()
        {
            Params? opening = paramBuffer;
            stepsAside++;
            Hide();
            try
            {
                yield return operation;
                // Whoever waited too may close the popup now, or lead on: it must not flash up.
                yield return Until.NextFrame;
            }
            finally
            {
                if (IsOpened && paramBuffer == opening && --stepsAside == 0)
                    Show();
            }
        }
    }

    /// <summary>Makes room for the message of a missing network: <c>OpenUrlSafe(…, networkError: StepAsideFor)</c>.</summary>
    public void StepAsideFor(UriExecuteControl.URI_NETWORK_ERROR_POPUP_CALLBACK_TYPE message)
    {
        if (message == UriExecuteControl.URI_NETWORK_ERROR_POPUP_CALLBACK_TYPE.OPEN)
            Hide();
        else
            Show();
    }

    /// <summary>The same around a task of several steps.</summary>
    public FrameTask? StepAside(IEnumerator steps) => CoroutineTaskManager.AddTask(steps) is { } task ? StepAside(task) : null;

    /// <summary>The same around what calls back at its end: <c>list.StepAside(done => ViewControl.OpenMicShortagePopup(done))</c>.</summary>
    public IOperation StepAside(Action<Action> open) => StepAside(Flow.Of(open));

    /// <summary>Closes an open popup and answers with what is in the result.</summary>
    public void Close()
    {
        if (!IsOpened)
            return;
        IsOpened = isPostBuild = false;
        HideBody();
        paramBuffer?.beside?.Glide(0, GlideSeconds, Ease.InOut);
        OnResultCallback? callback = ResultCallback;
        ResultCallback = null;
        LoadedCallback = null;
        try
        {
            try
            {
                OnAnswer();
            }
            finally
            {
                // Whoever waits must go on, whatever went wrong here.
                callback?.Invoke(this, result);
            }
        }
        catch (Exception fault)
        {
            // The popup must go all the same, and the scene come back.
            Log.Error($"Answer of '{Name}'", fault);
        }
        Leave();
    }

    /// <summary>Closes without an answer.</summary>
    public void Abort()
    {
        if (!IsOpened)
            return;
        ResultCallback = null;
        IsforceRemoveUnusedAndGC = false;
        Close();
    }

    public void OnOk()
    {
        if (!IsOpened)
            return;
        (result.isOk, result.isUserAction) = (true, false);
        Close();
    }

    public void OnX()
    {
        if (!IsOpened)
            return;
        (result.isX, result.isUserAction) = (true, false);
        Close();
    }

    /// <summary>The back key.</summary>
    public virtual void OnBack()
    {
        if (!IsOpened || paramBuffer is null or { backBtnLock: true })
            return;
        SoundFx.Play(paramBuffer.backBtnIsOk ? SelectSound : CloseSound);
        if (paramBuffer.backBtnIsOk)
            OnOk();
        else
            OnX();
    }

    public virtual void OnKeyDown(Key key) { }

    /// <summary>Layouts bind the buttons of a popup to this; confirm, cancel and the cross are bound already.</summary>
    public void OnClick(Button button)
    {
        result.button = button;
        OnClick((object)button.Object);
    }

    public void OnClick(object? pressed)
    {
        if (!IsOpened)
            return;
        result.isOk = Is(btnOk);
        result.isX = Is(btnX);
        result.isUserAction = true;
        SoundFx.Play(result.isOk ? BtnCancelVisible ? DecideSound : SelectSound : Is(btnCancel) ? CancelSound : result.isX ? CloseSound : null);
        if (OnClickOverride(pressed))
            Close();

        bool Is(ButtonCache? button) => pressed is not null && button?.gameObject == pressed;
    }

    public override void Refresh() => OnRefresh();

    protected virtual Result AllocResultType() => new();

    /// <summary>Once, when the popup is made.</summary>
    protected virtual void OnAwake() => Startup.SwitchFontToMatchLangaugeSetting();

    /// <summary>Once, before the first build.</summary>
    protected virtual void OnStart() { }

    /// <summary>Fills the popup from its record; each opening does so once.</summary>
    protected virtual void OnBuild() => BuildElements();

    protected virtual void OnRefresh()
    {
        if (scroller.IsAlive())
            UpdateDragArea();
    }

    /// <summary>Before the answer: what the player wrote or chose goes into it.</summary>
    protected virtual void OnAnswer() { }

    /// <summary>After the answer.</summary>
    protected virtual void OnClose() { }

    /// <summary>A button was pressed; false keeps the popup open.</summary>
    protected virtual bool OnClickOverride(object? pressed) => true;

    protected override void Awake()
    {
        result = AllocResultType();
        (ContentsDefaultWidth, ContentsDefaultHeight) = (ContentsWidth, ContentsHeight);
        foreach (ButtonCache? it in new[] { btnOk, btnCancel, btnX })
            if (it?.Button is { Click: "" } button)
                button.Clicked += () => OnClick(button);
        OnAwake();
    }

    protected override void Start()
    {
        isStart = true;
        OnStart();
        if (isPostBuild)
            Build();
    }

    protected override void OnDestroy()
    {
        IsOpened = false;
        HoldScene();
        if (image is not null)
            image.Texture = null;
        image = null;
        paramBuffer = null;
        opened.Remove(this);
        if (PopupRoot.Instance is { } root)
            root.RemovePopup(this);
    }

    private void Build()
    {
        isPostBuild = false;
        popupBase.transform.HideTransform();
        OnBuild();
        if (paramBuffer!.contentsHeight > 0)
            ContentsHeight = paramBuffer.contentsHeight;
        OnRefresh();
        // Whoever is told that the popup is there may ask for sizes.
        LayoutGroup.ArrangeAll(ContentsBaseTransform);
        PlaceFrame();
        ShowBody();
        if (culler.IsAlive())
            culler.UpdateEnables();
        OnLoadedCallback? callback = LoadedCallback;
        LoadedCallback = null;
        callback?.Invoke(this);
    }

    /// <summary>
    /// The receivers count who hides the scene: every popup announces once that it does, and once that it no longer does.
    /// </summary>
    private void HoldScene()
    {
        bool holds = IsOpened && IsActive && paramBuffer is { hideScene: true };
        if (holds == holdsScene)
            return;
        holdsScene = holds;
        OnPopupShowEvents?.Invoke(holds);
    }
}
