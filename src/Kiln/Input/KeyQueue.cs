namespace Kiln;

/// <summary>
/// Deals keys and written text out to frames. A key changes once a frame, so that a quick press is seen going down and up; what
/// was written after a key such as Backspace waits for the next frame, or that key would take it away.
/// </summary>
internal sealed class KeyQueue
{
    private readonly record struct Event(Key Key, bool Down, double Time, string? Text = null);

    private struct State
    {
        public bool IsDown, Changed, Typed, IsLate;
        public double Time;
    }

    private readonly List<Event> waiting = [];
    private readonly State[] keys = new State[Enum.GetValues<Key>().Length];

    /// <summary>What was written in this frame.</summary>
    public string Text { get; private set; } = "";

    public void Add(Key key, bool down, double time)
    {
        if (key != Key.None)
            waiting.Add(new(key, down, time));
    }

    public string TakeText()
    {
        string taken = Text;
        Text = "";
        return taken;
    }

    public void Add(string text) => waiting.Add(new(Key.None, false, 0, text));

    public void ReleaseAll(double time)
    {
        waiting.RemoveAll(static it => it.Text is null);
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

        Text = "";
        int late = 0;
        bool isEdited = false, isTextLate = false;
        for (int i = 0; i < waiting.Count; i++)
        {
            Event next = waiting[i];
            if (next.Text is { } text)
            {
                isTextLate |= isEdited;
                if (isTextLate)
                    waiting[late++] = next;
                else
                    Text += text;
                continue;
            }
            isEdited |= next.Down && Edits(next.Key);
            ref State key = ref keys[(int)next.Key];
            if (isTextLate || key.IsLate || key.Changed && key.IsDown != next.Down)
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

    /// <summary>It changes what is written, or where; other keys come with their own letter.</summary>
    private bool Edits(Key key) => key is Key.Escape or Key.Return or Key.Tab or (>= Key.Backspace and <= Key.PageDown)
        || IsDown(Key.Control) || IsDown(Key.Command);
}
