namespace Kiln;

public enum ControlState
{
    Normal,
    Over,
    Pressed,
    Off,
}

/// <summary>
/// Something to press. Its look for a state is a box below it named "Over", "Pressed", "Off" or "Focus": the control's
/// own box (on its object, or the child named "Box") takes on that look. Those that a layout leaves out change nothing.
/// </summary>
public abstract class Control : Component
{
    [LayoutField(Optional = true)] private bool interactable = true;

    public bool Interactable
    {
        get => interactable;
        set => interactable = value;
    }

    /// <summary>Size while pressed.</summary>
    public float PressedScale = 0.96f;

    public ControlState State { get; private protected set; }

    /// <summary>The keyboard's Enter and Space press this control.</summary>
    public bool IsFocused { get; private protected set; }

    internal void ShowState(bool usable) { }
}
