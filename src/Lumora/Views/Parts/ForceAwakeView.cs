namespace Lumora;

/// <summary>Wakes all views below it, so that those which start hidden are ready when they are asked for.</summary>
public class ForceAwakeView : Component
{
    protected override void Awake()
    {
        foreach (View view in Object.GetAllInChildren<View>(includeInactive: true))
            view.Object.ForceAwake();
        OnAwake();
    }

    protected virtual void OnAwake() { }
}
