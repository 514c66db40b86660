using System.Collections.Concurrent;

namespace Kiln;

/// <summary>The way back to the main thread: work that ended elsewhere is published at the start of a frame.</summary>
public static class Background
{
    private static readonly ConcurrentQueue<Action> Finished = new();

    /// <summary>Runs on the main thread in the next frame; callable from any thread.</summary>
    public static void Publish(Action action) => Finished.Enqueue(action);

    /// <summary>Runs the work on a worker thread and hands its result, or its fault, to the main thread.</summary>
    public static void Run<T>(Func<T> work, Action<T?, Exception?> done) => Task.Run(() =>
    {
        try
        {
            T result = work();
            Publish(() => done(result, null));
        }
        catch (Exception fault)
        {
            Publish(() => done(default, fault));
        }
    });

    internal static void PublishFinished()
    {
        // Only what was there at the start: an action that publishes another must not hold the frame.
        for (int count = Finished.Count; count > 0 && Finished.TryDequeue(out Action? action); count--)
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

    internal static void Reset() => Finished.Clear();
}
