namespace Lumora;

/// <summary>How far something is that takes a time.</summary>
internal static class Elapsed
{
    // Frame times add up in floating point: half a second must not take 31 frames.
    private const double Tolerance = 1e-5;

    /// <summary>0 to 1, by the clock that runs on while the game stands still.</summary>
    /// <param name="timeStart">What the clock showed at the start.</param>
    /// <param name="timeLength">In seconds.</param>
    public static float RealTime(double timeStart, float timeLength) => Share(Clock.RealTime - timeStart, timeLength);

    /// <summary>0 to 1, by the game's clock.</summary>
    public static float GameTime(double timeStart, float timeLength) => Share(Clock.GameTime - timeStart, timeLength);

    private static float Share(double passed, float length) => passed >= length - Tolerance ? 1 : (float)(passed / length);
}
