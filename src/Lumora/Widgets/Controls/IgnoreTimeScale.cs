namespace Lumora;

/// <summary>Base of what moves on while the game's time stands still.</summary>
public abstract class IgnoreTimeScale : Component
{
    private double last;
    private double waiting;
    private bool isCounting;

    /// <summary>What <see cref="UpdateRealTimeDelta"/> gave last.</summary>
    public float realTimeDelta { get; private set; }

    protected override void OnEnable()
    {
        isCounting = true;
        last = Clock.RealTime;
        realTimeDelta = 0;
    }

    /// <summary>Seconds since the last call, in whole milliseconds; the rest comes with the next.</summary>
    protected float UpdateRealTimeDelta()
    {
        if (!isCounting)
        {
            isCounting = true;
            last = Clock.RealTime;
            return realTimeDelta = 0;
        }
        waiting += Clock.RealTime - last;
        last = Clock.RealTime;
        double given = Math.Round(waiting * 1000) * 0.001;
        waiting -= given;
        return realTimeDelta = (float)given;
    }
}
