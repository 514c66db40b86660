namespace Kiln;

/// <summary>A value set by dragging. The child "Fill" grows with it and the child "Knob" rides on it.</summary>
public sealed class Slider : Control
{
    [LayoutField(Optional = true)] private float value;

    public float Min;

    public float Max = 1f;

    /// <summary>Distance of the values it can take; 0 for any.</summary>
    public float Step;

    public event Action<float>? ValueChanged;

    public float Value
    {
        get => value;
        set
        {
            if (this.value == value)
                return;
            this.value = value;
            ValueChanged?.Invoke(value);
        }
    }
}
