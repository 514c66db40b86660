using System.Diagnostics;

namespace Kiln;

/// <summary>
/// Every time that the game reads comes from here. Frame times are fixed by whoever steps the engine,
/// so that a test can run minutes of play in a moment.
/// </summary>
public static class Clock
{
    /// <summary>While somebody may look, and when the game has long been left alone.</summary>
    private const int OrnamentStepsASecond = 10, FewSteps = 6;

    private static readonly Stopwatch Watch = Stopwatch.StartNew();
    private static Func<double>? source;

    // The calendar as it was moved, and when that was.
    private static (DateTime Utc, double At)? calendar;

    /// <summary>Length of the current frame in seconds, scaled by <see cref="Scale"/>.</summary>
    public static float Delta { get; private set; }

    /// <summary>Length of the current frame in seconds.</summary>
    public static float RealDelta { get; private set; }

    /// <summary>Seconds of game time at the start of this frame; stands still while <see cref="Scale"/> is 0.</summary>
    public static double GameTime { get; private set; }

    /// <summary>Seconds since the start, the same throughout a frame.</summary>
    public static double RealTime { get; private set; }

    /// <summary>
    /// Seconds for what moves without end and is only there to be looked at, such as lights. Where each picture costs the
    /// processor dearly it goes in steps: the pictures between two of them are the same, and need not be drawn.
    /// </summary>
    public static double OrnamentTime =>
        Window.Current is not { IsCalm: true } window ? RealTime : StepOf(window.IsLeftAlone ? FewSteps : OrnamentStepsASecond);

    public static float Scale { get; set; } = 1f;

    /// <summary>Number of frames begun.</summary>
    public static long Frame { get; private set; }

    /// <summary>Seconds since the start, read now: it runs on within a frame.</summary>
    public static double Now => source?.Invoke() ?? Watch.Elapsed.TotalSeconds;

    public static long MonotonicMs => (long)(Now * 1000.0);

    /// <summary>Replaces the machine's clock; null brings it back.</summary>
    public static void SetSource(Func<double>? seconds) => source = seconds;

#pragma warning disable RS0030 // The one place that asks the machine for its date.
    /// <summary>The machine's date and time.</summary>
    public static DateTime UtcNow => calendar is var (utc, at) ? utc.AddSeconds(Now - at) : DateTime.UtcNow;
#pragma warning restore RS0030

    /// <summary>The same where the player lives.</summary>
    public static DateTime LocalNow => UtcNow.ToLocalTime();

    /// <summary>Moves the calendar to another time, from which it runs on with <see cref="Now"/>; null brings the machine's back.</summary>
    public static void SetCalendar(DateTime? utc)
        => calendar = utc is { } time ? (DateTime.SpecifyKind(time, DateTimeKind.Utc), Now) : null;

    private static double StepOf(int stepsASecond) => Math.Floor((RealTime + Engine.FrameSeconds / 2) * stepsASecond) / stepsASecond;

    internal static void Advance(double seconds)
    {
        RealDelta = (float)seconds;
        Delta = RealDelta * Scale;
        RealTime += seconds;
        GameTime += seconds * Scale;
        Frame++;
    }

    internal static void Reset()
    {
        source = null;
        calendar = null;
        Scale = 1f;
        Delta = RealDelta = 0f;
        GameTime = RealTime = 0;
        Frame = 0;
    }
}
