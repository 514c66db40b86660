using System.Globalization;

namespace Lumora;

/// <summary>Counts the first text on its object, or below it, up or down to a new number.</summary>
public sealed class RollingNumber : Component
{
    public float Seconds = 0.4f;
    public string Format = "{0:#,0}";

    private Text? text;
    private long? value;
    private long from;
    private double began = double.MinValue;

    /// <summary>The first number stands there at once.</summary>
    public long Value
    {
        get => value ?? 0;
        set
        {
            if (this.value == value)
                return;
            (from, began) = this.value is null || !IsRunning ? (value, double.MinValue) : (Shown, Clock.RealTime);
            this.value = value;
            Write();
        }
    }

    /// <summary>Spares the player the rest of the way.</summary>
    public void Finish()
    {
        began = double.MinValue;
        Write();
    }

    protected override void Update()
    {
        if (began > double.MinValue)
            Write();
    }

    private long Shown
    {
        get
        {
            double share = Math.Clamp((Clock.RealTime - began) / Seconds, 0, 1);
            return share < 1 ? from + (long)((Value - from) * (1 - (1 - share) * (1 - share))) : Value;
        }
    }

    private void Write()
    {
        text ??= Object.GetInChildren<Text>(includeInactive: true)!;
        text.Value = string.Format(CultureInfo.InvariantCulture, Format, Shown);
        if (Shown == Value)
            began = double.MinValue;
    }
}
