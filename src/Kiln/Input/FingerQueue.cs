using System.Numerics;

namespace Kiln;

/// <summary>
/// Deals the events of all fingers out to frames. A frame shows one phase of a finger: what would hide another one
/// (an up behind a down, a second down) waits for the next frame, so that no tap is lost however short it was.
/// </summary>
internal sealed class FingerQueue
{
    private readonly record struct Event(int Finger, Vector2 Position, TouchPhase Phase, double Time);

    private readonly List<Event> waiting = [];
    private readonly Touch[] touches = new Touch[DeviceInput.MaxTouches];
    private int count;

    public ReadOnlySpan<Touch> Touches => touches.AsSpan(0, count);

    public void Add(int finger, Vector2 position, TouchPhase phase, double time)
    {
        if (finger is >= 0 and < DeviceInput.MaxTouches)
            waiting.Add(new(finger, position, phase, time));
    }

    public void CancelAll(double time)
    {
        waiting.Clear();
        foreach (Touch touch in Touches)
            waiting.Add(new(touch.Finger, touch.Position, TouchPhase.Canceled, time));
    }

    public void Take(int finger)
    {
        int index = Find(finger);
        if (index >= 0)
            touches[index].IsTaken = true;
    }

    public void BeginFrame(bool severalFingers)
    {
        int kept = 0;
        for (int i = 0; i < count; i++)
            if (!touches[i].IsOver)
                touches[kept++] = touches[i] with { Phase = TouchPhase.Stationary };
        count = kept;

        int late = 0, lateFingers = 0;
        for (int i = 0; i < waiting.Count; i++)
        {
            Event next = waiting[i];
            if ((lateFingers & 1 << next.Finger) != 0 || !Show(next, severalFingers))
            {
                lateFingers |= 1 << next.Finger;
                waiting[late++] = next;
            }
        }
        waiting.RemoveRange(late, waiting.Count - late);
    }

    /// <summary>False when the frame shows something of this finger already that must not be lost.</summary>
    private bool Show(in Event next, bool severalFingers)
    {
        int index = Find(next.Finger);
        if (next.Phase == TouchPhase.Began)
        {
            if (index >= 0)
                return !touches[index].IsOver;
            if (!severalFingers && count > 0)
                return IsAnyDown;
            touches[count++] = new(next.Finger, next.Position, TouchPhase.Began) { Time = next.Time };
            return true;
        }
        if (index < 0 || touches[index].IsOver)
            return true;
        if (touches[index].Phase == TouchPhase.Began)
            return false;
        touches[index] = touches[index] with { Position = next.Position, Phase = next.Phase, Time = next.Time };
        return true;
    }

    private bool IsAnyDown
    {
        get
        {
            foreach (Touch touch in Touches)
                if (!touch.IsOver)
                    return true;
            return false;
        }
    }

    private int Find(int finger)
    {
        for (int i = 0; i < count; i++)
            if (touches[i].Finger == finger)
                return i;
        return -1;
    }
}
