namespace Lumora.Studio;

/// <summary>An envelope on its way through one tone.</summary>
public struct EnvelopeRun(Envelope shape)
{
    private readonly double rise = 1 / Math.Max(1, shape.Attack * Stereo.Rate);
    private readonly double fall = Nearing(shape.Decay);
    private readonly double end = Nearing(shape.Release);
    private bool risen = shape.Attack <= 0;

    public double Level { get; private set; } = shape.Attack <= 0 ? 1 : 0;

    public double Next(bool isHeld)
    {
        if (!isHeld)
            Level -= Level * end;
        else if (risen)
            Level += (shape.Sustain - Level) * fall;
        else if ((Level += rise) >= 1)
        {
            Level = 1;
            risen = true;
        }
        return Level;
    }

    /// <summary>The share of the way to go in each sample, so that 1 % is left after the time.</summary>
    private static double Nearing(double seconds) => 1 - Math.Exp(-4.6 / Math.Max(1, seconds * Stereo.Rate));
}
