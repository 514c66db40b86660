using System.Globalization;

namespace Lumora;

/// <summary>
/// Plays fingers from a text, one event a line: "seconds finger began|moved|ended channel offset". The offset counts
/// from the middle of the channel's lane, on the judgement line. What falls between two frames is seen and judged in
/// the later one.
/// </summary>
[RunOrder(1)]
public sealed class TouchScript : Component
{
    private readonly record struct Event(float Sec, int Finger, TouchPhase Phase, int Channel, float Offset);

    /// <summary>Song seconds by which an event may be ahead of its frame: those of a frame are rounded.</summary>
    private const float Rounding = 1e-4f;

    /// <summary>Which finger of the text each finger of the screen plays; the text may number them as it likes.</summary>
    private readonly int?[] played = new int?[DeviceInput.MaxTouches];

    /// <summary>Fingers of the screen that are up, the one that left last at the end: its frame may not be over.</summary>
    private readonly Queue<int> free = new(DeviceInput.MaxTouches);

    private Event[] events = [];
    private int next;

    /// <exception cref="FormatException">A line is not a touch; the message names it.</exception>
    public void Read(string text)
    {
        var read = new List<Event>();
        string[] lines = text.ReplaceLineEndings("\n").Split('\n');
        for (int i = 0; i < lines.Length; i++)
            if (lines[i].Split(default(char[]), StringSplitOptions.RemoveEmptyEntries) is { Length: > 0 } fields)
                read.Add(ReadLine(fields) ?? throw new FormatException($"Line {i + 1} is not a touch: {lines[i]}"));
        // Of what happened before the song only the fingers that are still down matter.
        ILookup<bool, Event> sorted = read.OrderBy(it => it.Sec).ToLookup(it => it.Sec < 0f);
        IEnumerable<Event> down = sorted[true].GroupBy(it => it.Finger).Select(it => it.Last()).Where(it => it.Phase != TouchPhase.Ended);
        events = [.. down, .. sorted[false]];
        next = 0;
        Array.Clear(played);
        free.Clear();
        for (int i = 0; i < played.Length; i++)
            free.Enqueue(i);
    }

    /// <summary>Feeds what the next frame shall see.</summary>
    protected override void LateUpdate()
    {
        if (IngameView.Instance is not { State: IngameView.STATE.Running, Sequencer: { } song } view)
            return;
        for (; next < events.Length && events[next].Sec <= song.Sec + Clock.RealDelta + Rounding; next++)
        {
            (_, int finger, TouchPhase phase, int channel, float offset) = events[next];
            Vector2 place = PlayField.ToScreen(view.Field.Lanes.BottomCenPos[channel] + new Vector2(offset, 0f));
            int known = Array.IndexOf(played, finger);
            if (phase == TouchPhase.Began || (phase == TouchPhase.Moved && known < 0))
                Begin(finger, known, place);
            else if (known >= 0)
                Feed(known, place, phase);
        }
    }

    /// <summary>A finger that comes down again without having left presses anew; one too many is not seen.</summary>
    private void Begin(int finger, int known, Vector2 place)
    {
        if (known >= 0)
            Feed(known, place, TouchPhase.Canceled);
        if (!free.TryDequeue(out int screenFinger))
            return;
        played[screenFinger] = finger;
        Feed(screenFinger, place, TouchPhase.Began);
    }

    private void Feed(int screenFinger, Vector2 place, TouchPhase phase)
    {
        if (phase is TouchPhase.Ended or TouchPhase.Canceled)
        {
            played[screenFinger] = null;
            free.Enqueue(screenFinger);
        }
        DeviceInput.FeedTouch(screenFinger, place, phase, Clock.Now + Clock.RealDelta);
    }

    private static Event? ReadLine(string[] fields)
    {
        if (fields.Length != 5
            || !TryNumber(fields[0], out float sec)
            || !int.TryParse(fields[1], NumberStyles.None, CultureInfo.InvariantCulture, out int finger)
            || !int.TryParse(fields[3], NumberStyles.None, CultureInfo.InvariantCulture, out int channel) || channel >= PlayField.ChannelCount
            || !TryNumber(fields[4], out float offset))
            return null;
        return fields[2] switch
        {
            "began" => new(sec, finger, TouchPhase.Began, channel, offset),
            "moved" => new(sec, finger, TouchPhase.Moved, channel, offset),
            "ended" => new(sec, finger, TouchPhase.Ended, channel, offset),
            _ => null,
        };
    }

    private static bool TryNumber(string field, out float value) =>
        float.TryParse(field, NumberStyles.Float, CultureInfo.InvariantCulture, out value) && float.IsFinite(value);
}
