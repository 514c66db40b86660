namespace Kiln;

/// <summary>
/// The device takes the mixer's frames in blocks, but plays them one after another. This clock says how far it is at
/// any moment: a line through the moments at which it asked for more, which bends a little instead of jumping when one
/// of them is late.
/// </summary>
internal struct MixClock
{
    private const double LargestError = 0.05;
    private const double SecondsToCorrect = 0.25;

    private double time, frame, speed;

    /// <summary>False until the first block in real time; a mixer that is rendered by hand has no time between blocks.</summary>
    public readonly bool IsRunning => speed > 0;

    /// <summary>Call when more was asked for.</summary>
    /// <param name="mixed">All frames handed over before.</param>
    /// <param name="now">Seconds, from any start.</param>
    public void Mark(long mixed, double now)
    {
        double expected = At(now);
        double error = (mixed - expected) / Mixer.Rate;
        bool isLost = !IsRunning || Math.Abs(error) > LargestError;
        time = now;
        frame = isLost ? mixed : expected;
        speed = isLost ? 1 : 1 + error / SecondsToCorrect;
    }

    public readonly double At(double now) => frame + (now - time) * speed * Mixer.Rate;
}
