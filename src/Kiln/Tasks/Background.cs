using System.Collections.Concurrent;

namespace Kiln;

/// <summary>The way back to the main thread: work that ended elsewhere is published at the start of a frame.</summary>
public static class Background
{
    // A reset begins another queue: what was under way before it must not come into what follows.
    private static volatile ConcurrentQueue<Action> finished = new();

    private static int running;

    /// <summary>Work goes on whose result no frame has seen yet.</summary>
    public static bool IsBusy => Volatile.Read(ref running) > 0 || !finished.IsEmpty;

    /// <summary>
    /// Frames that don't wait for their time run away from what goes on beside them: gives that a moment, and less when
    /// something gets done.
    /// </summary>
    public static void GiveTime()
    {
        const int Milliseconds = 16;
        if (Volatile.Read(ref running) > 0 && finished.IsEmpty)
            SpinWait.SpinUntil(static () => Volatile.Read(ref running) == 0 || !finished.IsEmpty, Milliseconds);
    }

    /// <summary>For work that publishes its end by itself.</summary>
    internal static void Count(bool begins)
    {
        if (begins)
            Interlocked.Increment(ref running);
        else
            Interlocked.Decrement(ref running);
    }

    /// <summary>Runs on the main thread in the next frame; callable from any thread.</summary>
    public static void Publish(Action action) => finished.Enqueue(action);

    /// <summary>Runs the work on a worker thread and hands its result, or its fault, to the main thread.</summary>
    public static void Run<T>(Func<T> work, Action<T?, Exception?> done)
    {
        ConcurrentQueue<Action> queue = finished;
        Interlocked.Increment(ref running);
        Task.Run(() =>
        {
            try
            {
                T result = work();
                queue.Enqueue(() => done(result, null));
            }
            catch (Exception fault)
            {
                queue.Enqueue(() => done(default, fault));
            }
            Interlocked.Decrement(ref running);
        });
    }

    /// <summary>Runs the work on a worker thread; a task can wait for it.</summary>
    public static BackgroundWork<T> Run<T>(Func<T> work)
    {
        BackgroundWork<T> running = new();
        Run(work, running.End);
        return running;
    }

    internal static void PublishFinished()
    {
        // Only what was there at the start: an action that publishes another must not hold the frame.
        for (int count = finished.Count; count > 0 && finished.TryDequeue(out Action? action); count--)
        {
            try
            {
                action();
            }
            catch (Exception fault)
            {
                Log.Error("Finished background work", fault);
            }
        }
    }

    internal static void Reset() => finished = new();
}
