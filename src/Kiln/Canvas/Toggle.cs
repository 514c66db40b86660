namespace Kiln;

/// <summary>
/// A control that is on or off: tick box, choice, switch, tab. The child "On" is shown only while it is on, "Off" only
/// while it is off.
/// </summary>
public class Toggle : Control
{
    [LayoutField(Optional = true)] private bool isOn;

    /// <summary>Toggles of one group: at most one is on.</summary>
    public ToggleGroup? Group;

    /// <summary>Name of a method on a component of this object or one above, called at each change.
    /// It takes nothing, the state, the toggle, or the toggle's object.</summary>
    public string Change = "";

    public event Action<bool>? ValueChanged;

    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value)
                return;
            isOn = value;
            ValueChanged?.Invoke(value);
        }
    }

    /// <summary>Changes the state without telling anyone.</summary>
    public void SetQuietly(bool on) => isOn = on;
}
