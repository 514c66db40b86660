namespace Kiln;

/// <summary>Deals key events out to frames: a key changes once a frame, so that a quick press is seen going down and up.</summary>
internal sealed class KeyQueue
{
    private readonly record struct Event(Key Key, bool Down, double Time);

    private struct State
    {
        public bool IsDown, Changed, Typed, IsLate;
        public double Time;
    }

    private readonly List<Event> waiting = [];
    private readonly State[] keys = new State[Enum.GetValues<Key>().Length];

    public void Add(Key key, bool down, double time)
    {
        if (key != Key.None)
            waiting.Add(new(key, down, time));
    }

    public void ReleaseAll(double time)
    {
        waiting.Clear();
        for (int i = 0; i < keys.Length; i++)
            if (keys[i].IsDown)
                waiting.Add(new((Key)i, false, time));
    }

    public bool IsDown(Key key) => keys[(int)key].IsDown;

    public bool WentDown(Key key) => keys[(int)key] is { Changed: true, IsDown: true };

    public bool WentUp(Key key) => keys[(int)key] is { Changed: true, IsDown: false };

    public bool WasTyped(Key key) => keys[(int)key].Typed;

    public double TimeOf(Key key) => keys[(int)key].Time;

    public void BeginFrame()
    {
        for (int i = 0; i < keys.Length; i++)
            keys[i].Changed = keys[i].Typed = keys[i].IsLate = false;

        int late = 0;
        for (int i = 0; i < waiting.Count; i++)
        {
            Event next = waiting[i];
            ref State key = ref keys[(int)next.Key];
            if (key.IsLate || key.Changed && key.IsDown != next.Down)
            {
                key.IsLate = true;
                waiting[late++] = next;
            }
            else if (key.IsDown != next.Down)
                key = new() { IsDown = next.Down, Changed = true, Typed = next.Down, Time = next.Time };
            else
                // The keyboard repeats a key that is held.
                key.Typed |= next.Down;
        }
        waiting.RemoveRange(late, waiting.Count - late);
    }
}
