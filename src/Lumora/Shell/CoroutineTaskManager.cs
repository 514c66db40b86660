using System.Collections;

/// <summary>Runs the tasks that belong to no screen. They end with the object that carries this component.</summary>
public sealed class CoroutineTaskManager : Component
{
    public static CoroutineTaskManager? Singleton { get; private set; }

    protected override void Awake()
    {
        Object.Keep();
        Singleton = this;
    }

    protected override void OnDestroy()
    {
        if (Singleton == this)
            Singleton = null;
    }

    /// <summary>Starts a task; null when there is no active runner or the task failed in its first step.</summary>
    /// <param name="routine">The task.</param>
    /// <param name="ended">Runs once, when the task is over or has failed; not when it is stopped.</param>
    public static FrameTask? AddTask(IEnumerator routine, Action? ended = null)
    {
        if (!Singleton.IsAlive() || !Singleton.Object.ActiveSelf)
            return null;
        FrameTask task = Singleton.StartTask(routine, ended);
        return task.HasFailed ? null : task;
    }

    public static void RemoveTask(FrameTask? task)
    {
        if (Singleton.IsAlive())
            task?.Stop();
    }

    public static void ClearTasks()
    {
        if (Singleton.IsAlive())
            Singleton.StopAllTasks();
    }
}
