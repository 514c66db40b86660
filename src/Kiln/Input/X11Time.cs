using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Kiln;

/// <summary>
/// With X11 an event is dated when it is fetched: whatever was pressed during a late frame would come late. The display server
/// knows when it was, by a clock of its own; the event that came fastest shows how far ours is ahead of it.
/// </summary>
internal static unsafe class X11Time
{
    /// <summary>Milliseconds. What seems to be older comes from a clock that was set.</summary>
    private const int Oldest = 1000;

    /// <summary>The two clocks drift apart by at most a millisecond in so many.</summary>
    private const uint Drift = 2000;

    // What X11 calls its events, and where they hold their time on 64 bits.
    private const int KeyPress = 2, LeaveNotify = 8, GenericEvent = 35;
    private const int TimeAt = 56, DataAt = 48, TimeInDataAt = 40;

    /// <summary>Milliseconds by which our clock is ahead, and when drift was last added. They start over after 49 days.</summary>
    private static uint offset, driftedAt;

    /// <summary>Of the event that is being translated, in milliseconds.</summary>
    private static int age;

    /// <summary>For each new window. Other displays date their events themselves.</summary>
    public static void Follow()
    {
        if (SDL_GetCurrentVideoDriver() != "x11" || !Environment.Is64BitProcess)
            return;
        SDL_SetX11EventHook(&Read, 0);
        // An earlier window may have left it.
        SDL_RemoveEventWatch(&Date, 0);
        SDL_AddEventWatch(&Date, 0);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool Read(nint self, nint next)
    {
        nint data = *(int*)next == GenericEvent ? *(nint*)(next + DataAt) : 0;
        ulong time = data != 0 ? *(ulong*)(data + TimeInDataAt)
            : *(int*)next is >= KeyPress and <= LeaveNotify ? *(ulong*)(next + TimeAt) : 0;
        // Programs that make events up leave the time out. Unlike SDL's own, this clock is slowed down and sped up together with the server's.
        age = time == 0 ? 0 : AgeOf((uint)time, (uint)(Stopwatch.GetTimestamp() / (Stopwatch.Frequency / 1000)));
        return true;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool Date(nint self, SDL_Event* next)
    {
        next->common.timestamp -= (ulong)age * 1_000_000;
        return true;
    }

    /// <param name="time">When it happened, by the server's clock.</param>
    /// <param name="now">By ours.</param>
    internal static int AgeOf(uint time, uint now)
    {
        uint drift = (now - driftedAt) / Drift;
        driftedAt += drift * Drift;
        offset += drift;
        int old = (int)(now - time - offset);
        if (old is >= 0 and <= Oldest)
            return old;
        offset = now - time;
        return 0;
    }
}
