namespace Lumora;

/// <summary>Calls a method of another object when it is clicked, pressed or let go.</summary>
public class UIButtonMessage : Component
{
    public enum Trigger
    {
        OnClick,
        OnPress,
        OnRelease,
    }

    [LayoutField(Optional = true)] public SceneObject? target;
    public string functionName = "";
    public Action<SceneObject>? onClick;
    public Trigger trigger;

    /// <summary>Everything below the target hears it too.</summary>
    public bool includeChildren;

    public void OnClick() => Send(Trigger.OnClick);

    public void OnPress(bool isPressed) => Send(isPressed ? Trigger.OnPress : Trigger.OnRelease);

    private void Send(Trigger happened)
    {
        if (!Enabled || happened != trigger)
            return;
        onClick?.Invoke(Object);
        if (functionName == "" || !target.IsAlive())
            return;
        if (includeChildren)
            target.BroadcastMessage(functionName, Object);
        else
            target.SendMessage(functionName, Object);
    }
}
