namespace Lumora.Studio;

/// <summary>Gives back what it was given a moment ago. The moment's length drifts, so that it is read between two samples.</summary>
/// <param name="length">In samples, at a second of the sound.</param>
public sealed class DriftingDelay(Func<double, double> length)
{
    private const int Memory = 4096, Step = 64;

    private readonly float[] past = new float[Memory];
    private double delay = length(0), change;
    private int now;

    public float Read()
    {
        if (now % Step == 0)
            change = (length(now / (double)Stereo.Rate) - delay) / Step;
        delay += change;
        int whole = (int)delay;
        float near = past[now - whole & Memory - 1], far = past[now - whole - 1 & Memory - 1];
        return near + (float)(delay - whole) * (far - near);
    }

    /// <summary>Ends the sample: the next one is read after it.</summary>
    public void Write(float value) => past[now++ & Memory - 1] = value;
}
