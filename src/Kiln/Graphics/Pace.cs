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

    private double next = Now;

    private static double Now => SDL_GetTicksNS() * 1e-9;

    /// <summary>How many refreshes of the display make one frame; 0 when it does not come out even.</summary>
    public static int RefreshesAFrame(float refreshRate)
    {
        int count = (int)MathF.Round(refreshRate * (float)Frame);
        return count > 0 && Math.Abs(refreshRate / count * Frame - 1) < 0.02 ? count : 0;
    }

    public void WaitForNextFrame()
    {
        next += Frame;
        double early = next - slack - Now;
        if (early > 0)
            SDL_DelayPrecise((ulong)(early * 1e9));
        else if (slack > 0)
            next += (Now - next) * 0.02;
        next = Math.Max(next, Now - LongestDelay);
    }
}
