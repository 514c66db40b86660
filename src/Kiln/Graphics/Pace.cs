using SDL;
using static SDL.SDL3;

namespace Kiln;

/// <summary>
/// Holds the loop at the engine's frame rate on a display of any rate. Where the display shows each frame equally
/// long, the display sets the pace and this clock only follows it; else the clock does.
/// </summary>
internal sealed class Pace(float refreshRate)
{
    private const double Frame = Engine.FrameSeconds;

    /// <summary>After a hitch, at most so much time is made up for by frames that follow each other at once.</summary>
    private const double LongestDelay = 3 * Frame;

    /// <summary>How early a frame may begin when the display holds it back anyway.</summary>
    private readonly double slack = RefreshesAFrame(refreshRate) > 0 ? Frame / 2 : 0;

    private double next = double.NaN;

    /// <summary>How many refreshes of the display make one frame; 0 when it does not come out even.</summary>
    public static int RefreshesAFrame(float refreshRate)
    {
        int count = (int)MathF.Round(refreshRate * (float)Frame);
        return count > 0 && Math.Abs(refreshRate / count * Frame - 1) < 0.02 ? count : 0;
    }

    public void WaitForNextFrame()
    {
        double wait = TimeToNextFrame(SDL_GetTicksNS() * 1e-9);
        if (wait > 0)
            SDL_DelayPrecise((ulong)(wait * 1e9));
    }

    /// <summary>Seconds to wait after a frame that was shown at the given time.</summary>
    internal double TimeToNextFrame(double now)
    {
        next = double.IsNaN(next) ? now + Frame : Math.Max(next + Frame, now - LongestDelay);
        double early = next - slack - now;
        if (early <= 0 && slack > 0)
            next += (now - next) * 0.05;
        return Math.Max(early, 0);
    }
}
