namespace com.vexmoor.project.app.view.popup;

/// <summary>The dark behind a popup. However many lie on top of each other, it gets no darker than behind one.</summary>
public sealed class Veil : Component
{
    private Box box = null!;
    private CanvasGroup group = null!;

    /// <param name="light">What the veils in front of this one let through; then what all of them do.</param>
    public void Share(ref float light)
    {
        float own = 1 - box.Fill.Stops[0].Color.A * box.Color.A, all = Math.Min(light, own);
        group.Alpha = own < 1 ? (1 - all / light) / (1 - own) : 1;
        light = all;
    }

    protected override void Awake() => (box, group) = (Object.Get<Box>()!, Object.Get<CanvasGroup>()!);
}
