namespace Ext.Async;

/// <summary>
/// One job that runs over many frames: started once, ended once, with a progress that never falls. It reports its
/// progress at most once a frame and its outcome exactly once.
/// </summary>
public abstract class AbstractAsyncHandler
{
    public class Input
    {
        /// <summary>Cancelled together with the job.</summary>
        public CancellableSignal? signal;
    }

    public class Output;

    private Action<bool>? resultCallback;
    private Action<float>? updateProgressCallback;
    private float subProgressMin, subProgressMax;

    public bool IsStarted { get; private set; }

    public bool IsDone { get; private set; }

    public bool IsCanceled { get; private set; }

    public bool IsDestroyed { get; private set; }

    public float Progress { get; private set; }

    /// <summary>The progress has changed since it was last reported.</summary>
    public bool IsModifyProgress { get; private set; }

    public Input? In { get; private set; }

    public Output? Out { get; private set; }

    protected abstract Output OnCreateOutput();

    protected abstract void OnStart();

    /// <summary>Releases what the job holds.</summary>
    protected virtual void OnDestroy() { }

    public void Start(Input? input, Action<bool>? resultCallback, Action<float>? updateProgressCallback)
    {
        if (IsStarted)
            throw new InvalidOperationException($"ABS_ASYNC_HANDLER_DUPLICATED_START_EXCEPT:{GetType().Name}");
        (In, this.resultCallback, this.updateProgressCallback) = (input, resultCallback, updateProgressCallback);
        IsStarted = true;
        Out = OnCreateOutput();
        OnStart();
    }

    /// <summary>Called once a frame by the owner.</summary>
    public void Update()
    {
        if (!IsModifyProgress)
            return;
        IsModifyProgress = false;
        updateProgressCallback?.Invoke(Progress);
    }

    /// <summary>Asks the job to stop; it does so at its next step.</summary>
    public void Cancel()
    {
        if (IsDone)
            return;
        IsCanceled = true;
        CancellableSignal.Cancel(In?.signal);
    }

    /// <summary>Releases a job that has ended.</summary>
    public void Destroy()
    {
        if (!IsDone || IsDestroyed)
            return;
        IsDestroyed = true;
        OnDestroy();
        Clear();
    }

    protected void Done()
    {
        if (IsDone)
            throw new InvalidOperationException($"ABS_ASYNC_HANDLER_DUPLICATED_DONE_EXCEPT:{GetType().Name}");
        IsDone = true;
        SetProgress(1);
        Update();
        resultCallback?.Invoke(true);
        Clear();
    }

    /// <summary>The job has stopped after it was cancelled.</summary>
    protected void OnCancelDone()
    {
        IsDone = true;
        resultCallback?.Invoke(false);
        Destroy();
    }

    protected void Clear()
    {
        In = null;
        resultCallback = null;
        updateProgressCallback = null;
    }

    protected void SetProgress(float value)
    {
        value = Math.Clamp(value, Progress, 1);
        if (value == Progress)
            return;
        Progress = value;
        IsModifyProgress = true;
    }

    /// <summary>The next stage takes the progress from where it is to <paramref name="next"/>.</summary>
    protected void SetSubProgressRange(float next) => (subProgressMin, subProgressMax) = (Progress, Math.Clamp(next, Progress, 1));

    /// <summary>How far the present stage is, 0 to 1.</summary>
    protected void SetSubProgress(float value) => SetProgress(subProgressMin + (subProgressMax - subProgressMin) * Math.Clamp(value, 0, 1));

    protected float GetSubProgress()
    {
        float range = subProgressMax - subProgressMin;
        return range <= 0 || Progress <= subProgressMin ? 0 : (Progress - subProgressMin) / range;
    }
}
