namespace Kiln;

/// <summary>Shows how far something is. It takes neither touches nor keys.</summary>
public sealed class ProgressBar : Component
{
    [LayoutField(Optional = true)] private float value;

    /// <summary>Grows with the value.</summary>
    public CanvasNode Fill = null!;

    /// <summary>From 0 to 1.</summary>
    public float Value
    {
        get => value;
        set
        {
            this.value = Math.Clamp(value, 0, 1);
            if (IsAwake)
                Show();
        }
    }

    protected internal override void Awake() => Show();

    private void Show() => Fill.AnchorMax = new(value, Fill.AnchorMax.Y);
}
