namespace Kiln;

/// <summary>What a frame task can wait for: <c>yield return Until.Seconds(2);</c></summary>
public abstract class Until
{
    /// <summary>The next frame.</summary>
    public static readonly Until? NextFrame = null;

    /// <summary>After this frame was drawn.</summary>
    public static readonly Until EndOfFrame = new FrameEnd();

    /// <summary>Seconds of game time.</summary>
    public static Until Seconds(float seconds) => new Time(Clock.GameTime + seconds, real: false);

    /// <summary>Seconds of real time, also while game time stands still.</summary>
    public static Until RealSeconds(float seconds) => new Time(Clock.RealTime + seconds, real: true);

    public static Until True(Func<bool> condition) => new Condition(condition);

    internal abstract bool IsOver { get; }

    private sealed class FrameEnd : Until
    {
        internal override bool IsOver => true;
    }

    private sealed class Time(double end, bool real) : Until
    {
        // Frame times add up in floating point: a wait of 30 frames must not take 31.
        internal override bool IsOver => (real ? Clock.RealTime : Clock.GameTime) >= end - 1e-6;
    }

    private sealed class Condition(Func<bool> condition) : Until
    {
        internal override bool IsOver => condition();
    }
}
