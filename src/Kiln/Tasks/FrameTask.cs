using System.Collections;

namespace Kiln;

/// <summary>A routine that goes on frame by frame. It is itself an operation, so that one task can wait for another.</summary>
public sealed class FrameTask : IOperation
{
    private readonly IEnumerator steps;
    private readonly Action? ended;
    private object? waitingFor;
    private bool isStepping, isStopped;

    internal FrameTask(IEnumerator steps, Component? owner, Action? ended)
    {
        this.steps = steps;
        this.ended = ended;
        Owner = owner;
    }

    internal Component? Owner { get; }

    public bool IsDone { get; private set; }

    /// <summary>An exception ended it; the log has it.</summary>
    public bool HasFailed { get; private set; }

    public bool IsCancelled { get; private set; }

    internal bool WaitsForFrameEnd => waitingFor == Until.EndOfFrame;

    public void Stop()
    {
        if (IsDone)
            return;
        IsDone = isStopped = true;
        if (!isStepping)
            CleanUp();
    }

    internal void Step()
    {
        if (IsDone)
            return;
        IsCancelled = waitingFor is IOperation { IsCancelled: true };
        if (IsCancelled || Owner is { IsDestroyed: true })
        {
            Stop();
            return;
        }
        isStepping = true;
        try
        {
            if (!IsWaiting && !Advance())
                IsDone = true;
        }
        catch (Exception fault)
        {
            IsDone = HasFailed = true;
            Log.Error($"Task {steps.GetType().Name}", fault);
        }
        isStepping = false;
        if (IsDone)
            CleanUp();
    }

    /// <summary>Runs what a stopped routine has in its finally blocks, and tells of an end that came by itself.</summary>
    private void CleanUp()
    {
        try
        {
            try
            {
                (steps as IDisposable)?.Dispose();
            }
            finally
            {
                if (!isStopped)
                    ended?.Invoke();
            }
        }
        catch (Exception fault)
        {
            Log.Error($"Task {steps.GetType().Name}, as it ended", fault);
        }
    }

    private bool IsWaiting => waitingFor switch
    {
        Until until => !until.IsOver,
        IOperation operation => !operation.IsDone,
        _ => false,
    };

    private bool Advance()
    {
        if (!steps.MoveNext())
            return false;
        waitingFor = steps.Current;
        if (waitingFor is not (null or Until or IOperation))
            throw new InvalidOperationException($"a task cannot wait for {waitingFor}");
        return true;
    }
}
