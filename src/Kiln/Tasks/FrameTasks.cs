using System.Collections;

namespace Kiln;

/// <summary>Runs all frame tasks, in the order in which they were started.</summary>
public static class FrameTasks
{
    private static readonly List<FrameTask> Running = [];

    /// <summary>Runs the first step now, inside this call.</summary>
    /// <param name="steps">The routine; it yields <see cref="Until"/>, an <see cref="IOperation"/> (another task is one too), or null for the next
    /// frame.</param>
    /// <param name="owner">The task ends when this component is destroyed.</param>
    /// <param name="ended">Runs once, when the steps are over or have failed; not when the task is stopped.</param>
    public static FrameTask Start(IEnumerator steps, Component? owner = null, Action? ended = null)
    {
        FrameTask task = new(steps, owner, ended);
        task.Step();
        if (!task.IsDone)
            Running.Add(task);
        return task;
    }

    internal static int Count => Running.Count;

    internal static void StopAll(Component owner)
    {
        for (int i = 0; i < Running.Count; i++)
            if (Running[i].Owner == owner)
                Running[i].Stop();
    }

    internal static void Run(bool frameEnd)
    {
        // Tasks started by these steps have had their first step already and wait for the next frame.
        int count = Running.Count;
        for (int i = 0; i < count; i++)
            if (Running[i].WaitsForFrameEnd == frameEnd)
                Running[i].Step();
        if (frameEnd)
            Running.RemoveAll(static task => task.IsDone);
    }

    internal static void Reset()
    {
        // A task may start another one as it ends.
        for (int i = 0; i < Running.Count; i++)
            Running[i].Stop();
        Running.Clear();
    }
}
