namespace Ext.Async;

/// <summary>
/// Tells a long task to stop: by force, or as soon as its creator's condition holds. The task asks at each step;
/// workers on other threads may ask as well.
/// </summary>
public sealed class CancellableSignal
{
    /// <summary>True when the work is to stop. Runs on the thread that asks.</summary>
    public delegate bool BooleanFunction();

    private readonly BooleanFunction? func;
    private readonly string comment;
    private volatile bool forceCancel;

    /// <param name="func">The condition, if any.</param>
    /// <param name="comment">A description for whoever looks at the signal.</param>
    /// <param name="skipCount">Has no effect.</param>
    public CancellableSignal(BooleanFunction? func = null, string? comment = null, int skipCount = 1)
    {
        this.func = func;
        this.comment = comment ?? "";
    }

    public static bool IsCanceled(CancellableSignal? signal) => signal is not null && (signal.forceCancel || (signal.func?.Invoke() ?? false));

    public static void Cancel(CancellableSignal? signal)
    {
        if (signal is not null)
            signal.forceCancel = true;
    }

    /// <summary>Takes a forced cancellation back; the condition still counts.</summary>
    public static void Reset(CancellableSignal? signal)
    {
        if (signal is not null)
            signal.forceCancel = false;
    }

    public override string ToString() => comment;
}
