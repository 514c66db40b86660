using System.Globalization;

namespace Lumora;

/// <summary>One value of a card: its number, a bar that runs to it, and by how much it rises.</summary>
public sealed class CardStatGaugeView : View
{
    private const float Seconds = 0.4f;

    public RollingNumber number = null!;
    public CanvasNode bar = null!;

    // Only where a card becomes better, or is compared with another.
    [LayoutField(Optional = true)] private CanvasNode? riseBar;
    [LayoutField(Optional = true)] private Text? before, rise, fall;

    private float from, to;
    private double began = double.MinValue;

    /// <param name="value">What the number says; null for nothing.</param>
    /// <param name="max">Fills the bar. Values of the highest grade go on in tiers, and each fills it anew.</param>
    /// <param name="delta">How much of the value is new; below 0, how much it was better before.</param>
    public void ApplyGauge(int? value, int max, int delta = 0)
    {
        int shown = value ?? 0;
        number.Format = value is null ? "-" : "{0:#,0}";
        number.Value = shown;
        before?.Value = (shown - delta).ToString("#,0", CultureInfo.InvariantCulture);
        rise?.Value = delta > 0 ? $"+{delta:#,0}" : "";
        fall?.Value = delta < 0 ? $"{delta:#,0}" : "";
        // The rest is shown by the bar behind.
        (from, to, began) = (bar.AnchorMax.X, ShareOf(shown - (riseBar is null ? 0 : Math.Max(delta, 0)), max), Clock.RealTime);
        riseBar?.AnchorMax = riseBar.AnchorMax with { X = delta > 0 ? Math.Max(ShareOf(shown, max), to) : 0 };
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

    private static float ShareOf(int value, int max) => value > InventoryControl.MinRCardScore
        ? InventoryControl.ModRCardTierValue(InventoryControl.ScoreRCard(value)) / InventoryControl.MaxRCardTierRange
        : Math.Clamp((float)value / Math.Max(max, 1), 0, 1);
}
