using System.Collections;

namespace Kiln;

/// <summary>
/// Behaviour or content attached to a <see cref="SceneObject"/>. Only the hooks that a class overrides are ever
/// called, so a component without an update costs nothing a frame.
/// </summary>
public abstract class Component : EngineObject
{
    private bool enabled = true;

    /// <summary>The object that carries this component; there from before <see cref="Awake"/> on.</summary>
    public SceneObject Object { get; internal set; } = null!;

    public Node Node => Object.Node;

    /// <summary>The object's place on a canvas; null for an object that stands outside any canvas.</summary>
    public CanvasNode? CanvasNode => Object.Node as CanvasNode;

    public override string Name
    {
        get => Object is null ? "" : Object.Name;
        set => Object.Name = value;
    }

    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value)
                return;
            enabled = value;
            if (!IsDestroyed && Object is { ActiveInHierarchy: true })
                Object.RefreshComponent(this);
        }
    }

    /// <summary>Enabled on an object that is active with all its parents.</summary>
    public bool IsRunning { get; internal set; }

    internal bool IsAwake { get; set; }
    internal bool IsStarted { get; set; }

    /// <summary>Once, when the object is active for the first time.</summary>
    protected internal virtual void Awake() { }

    protected internal virtual void OnEnable() { }

    /// <summary>Once, before the first update.</summary>
    protected internal virtual void Start() { }

    protected internal virtual void Update() { }

    /// <summary>After all updates, tasks and animations of the frame.</summary>
    protected internal virtual void LateUpdate() { }

    protected internal virtual void OnDisable() { }

    /// <summary>Only for components that were awake.</summary>
    protected internal virtual void OnDestroy() { }

    /// <summary>The window was minimised (true) or restored (false).</summary>
    protected internal virtual void OnPause(bool paused) { }

    /// <summary>The window came to the front (true), or another one did (false).</summary>
    protected internal virtual void OnWindowFocus(bool focused) { }

    protected internal virtual void OnQuit() { }

    /// <summary>Runs the task's first step now and the others frame by frame, until it ends or this component is destroyed.</summary>
    /// <param name="steps">The task.</param>
    /// <param name="ended">Runs once, when the steps are over or have failed; not when the task is stopped.</param>
    public FrameTask StartTask(IEnumerator steps, Action? ended = null) => FrameTasks.Start(steps, this, ended);

    public void StopAllTasks() => FrameTasks.StopAll(this);
}
