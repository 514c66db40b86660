using System.Globalization;

namespace Lumora;

/// <summary>
/// One value of a card: its number, a bar that runs to it, and by how much it rises. The bars of all cards have one scale, so that
/// they can be compared: a full one is the most that any card can have.
/// </summary>
public sealed class CardStatGaugeView : View
{
    private const float Seconds = 0.4f;

    /// <summary>Of the bar: less than that would hardly be seen.</summary>
    private const float LeastRise = 0.015f;

    public RollingNumber number = null!;
    public CanvasNode bar = null!;

    // Only where a card becomes better, or is compared with another.
    [LayoutField(Optional = true)] private CanvasNode? riseBar;
    [LayoutField(Optional = true)] private Text? before, rise, fall;

    private float from, to;
    private double began = double.MinValue;

    /// <param name="value">What the number says; null for nothing.</param>
    /// <param name="delta">How much of the value is new; below 0, how much it was better before.</param>
    public void ApplyGauge(int? value, int delta = 0)
    {
        int shown = value ?? 0;
        number.Format = value is null ? "-" : "{0:#,0}";
        number.Value = shown;
        before?.Value = (shown - delta).ToString("#,0", CultureInfo.InvariantCulture);
        rise?.Value = delta > 0 ? $"+{delta:#,0}" : "";
        fall?.Value = delta < 0 ? $"{delta:#,0}" : "";
        // The rise is shown by the bar behind.
        float share = ShareOf(shown), risen = riseBar is null || delta <= 0 ? 0 : Math.Max(share - ShareOf(shown - delta), LeastRise);
        riseBar?.AnchorMax = riseBar.AnchorMax with { X = risen > 0 ? Math.Max(share, risen) : 0 };
        (from, to, began) = (bar.AnchorMax.X, Math.Max(share - risen, 0), Clock.RealTime);
        Run();
    }

    protected override void Update()
    {
        if (began > double.MinValue)
            Run();
    }

    private void Run()
    {
        float left = 1 - (float)Math.Min((Clock.RealTime - began) / Seconds, 1);
        bar.AnchorMax = bar.AnchorMax with { X = to + (from - to) * left * left };
        if (left <= 0)
            began = double.MinValue;
    }

    private static float ShareOf(int value) => Math.Clamp((float)value / InventoryControl.MaxRCardScore, 0, 1);
}
