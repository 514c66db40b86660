using static SDL.SDL3;

namespace Kiln;

/// <summary>
/// Holds the loop at the engine's frame rate on a display of any rate. Where the display shows each frame equally
/// long, the display sets the pace and this clock only follows it; else the clock does. A machine that is too slow for
/// so many pictures draws fewer of them: the game keeps its speed.
/// </summary>
internal sealed class Pace
{
    private const double Frame = Engine.FrameSeconds;

    /// <summary>One of so many frames is drawn in any case.</summary>
    private const int FramesAPicture = 5;

    /// <summary>The same where nobody touches anything.</summary>
    private const int CalmFramesAPicture = 3;

    /// <summary>After a hitch, at most so much time is made up for by frames that follow each other at once.</summary>
    private const double LongestDelay = FramesAPicture * Frame;

    /// <summary>So many pictures in a row that each took longer than a frame are no hitch.</summary>
    private const int LatePictures = 60;

    private double next = double.NaN, lastPicture;
    private int undrawn, latePictures;

    /// <summary>How many refreshes of the display make one frame; 0 when it does not come out even.</summary>
    public static int RefreshesAFrame(float refreshRate)
    {
        int count = (int)MathF.Round(refreshRate * (float)Frame);
        return count > 0 && Math.Abs(refreshRate / count * Frame - 1) < 0.02 ? count : 0;
    }

    /// <param name="isCalm">Nobody would miss most of the pictures.</param>
    /// <returns>The coming frame is to be drawn; else the one after it is due already, and shows more.</returns>
    public bool DrawsNextFrame(bool isCalm) => DrawsNextFrame(SDL_GetTicksNS() * 1e-9, isCalm);

    internal bool DrawsNextFrame(double now, bool isCalm)
    {
        bool isSkipped = undrawn < FramesAPicture - 1 && now - next >= Frame || isCalm && undrawn < CalmFramesAPicture - 1;
        undrawn = isSkipped ? undrawn + 1 : 0;
        // Pictures that are left out on purpose say nothing about the display.
        if (isCalm)
            latePictures = 0;
        return !isSkipped;
    }

    /// <summary>
    /// To be asked after each picture: true when the display holds them back for longer than a frame. It has become slower
    /// then, be it that a notebook was unplugged, and not every system tells of that.
    /// </summary>
    public bool IsHeldBack() => IsHeldBack(SDL_GetTicksNS() * 1e-9);

    internal bool IsHeldBack(double now)
    {
        latePictures = now - lastPicture > 1.25 * Frame ? latePictures + 1 : 0;
        lastPicture = now;
        return latePictures == LatePictures;
    }

    /// <param name="refreshRate">Pictures a second of the display that shows the window now; 0 when unknown.</param>
    public void WaitForNextFrame(float refreshRate)
    {
        double wait = TimeToNextFrame(SDL_GetTicksNS() * 1e-9, refreshRate);
        if (wait > 0)
            SDL_DelayPrecise((ulong)(wait * 1e9));
    }

    /// <summary>Seconds to wait after a frame that was shown at the given time.</summary>
    internal double TimeToNextFrame(double now, float refreshRate)
    {
        // A display that holds the frames back by itself may be given the next one early.
        double slack = RefreshesAFrame(refreshRate) > 0 ? Frame / 2 : 0;
        next = double.IsNaN(next) ? now + Frame : Math.Max(next + Frame, now - LongestDelay);
        double early = next - slack - now;
        if (early <= 0 && slack > 0)
            next += (now - next) * 0.05;
        return Math.Max(early, 0);
    }
}
