using System.Globalization;
using System.Numerics;

namespace Lumora;

/// <summary>
/// Plays fingers from a text, one event a line: "seconds finger began|moved|ended channel offset". The offset counts
/// from the middle of the channel's lane, on the judgement line.
/// </summary>
[RunOrder(1)]
public sealed class TouchScript : Component
{
    private readonly record struct Event(float Sec, int Finger, TouchPhase Phase, int Channel, float Offset);

    private Event[] events = [];
    private int next;

    /// <exception cref="FormatException">A line is not a touch; the message names it.</exception>
    public void Read(string text)
    {
        var read = new List<Event>();
        string[] lines = text.ReplaceLineEndings("\n").Split('\n');
        for (int i = 0; i < lines.Length; i++)
            if (lines[i].Split(' ', StringSplitOptions.RemoveEmptyEntries) is { Length: > 0 } fields)
                read.Add(ReadLine(fields) ?? throw new FormatException($"Line {i + 1} is not a touch: {lines[i]}"));
        events = [.. read.OrderBy(it => it.Sec)];
        next = 0;
    }

    /// <summary>Feeds what the next frame shall see.</summary>
    protected override void LateUpdate()
    {
        if (IngameView.Instance is not { State: IngameView.STATE.Running, Sequencer: { } song } view)
            return;
        for (; next < events.Length && events[next].Sec <= song.Sec + Clock.RealDelta; next++)
        {
            (float sec, int finger, TouchPhase phase, int channel, float offset) = events[next];
            Vector2 pos = view.Field.Lanes.BottomCenPos[channel] + new Vector2(offset, 0f);
            DeviceInput.FeedTouch(finger, PlayField.ToScreen(pos), phase, Clock.Now + sec - song.Sec);
        }
    }

    private static Event? ReadLine(string[] fields)
    {
        if (fields.Length != 5
            || !TryNumber(fields[0], out float sec)
            || !int.TryParse(fields[1], NumberStyles.None, CultureInfo.InvariantCulture, out int finger) || finger >= DeviceInput.MaxTouches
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
