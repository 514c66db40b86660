using System.Globalization;
using System.Text;

namespace Lumora.Studio;

/// <summary>A difficulty of a song, as the play reads it.</summary>
public sealed class Chart
{
    private const int TicksInBeat = 480;
    private const int MusicChannel = 31;
    private const int MusicObject = 1;
    private const int NoteObject = 2;

    private readonly record struct Event(int Tick, int Channel, int Property);

    private readonly Song song;
    private readonly Pace pace;
    private readonly List<Event> events = [];

    public Chart(Song song, int difficulty)
    {
        this.song = song;
        pace = Pace.All[difficulty];
        int[] chainEnds = [-1, -1];
        Placed = new HandPlanner(pace).Plan(StrokePicker.Pick(song, song.Cues[difficulty], pace));
        foreach (HandPlanner.Placed placed in Placed)
            for (int hand = 0; hand < 2; hand++)
                if (placed.LanesOf(hand) is { } lanes)
                    Add(placed.Stroke, lanes, chainEnds);
        Level = Rate([.. Placed.Select(it => it.Stroke)]);
    }

    /// <summary>What is played, by which hand.</summary>
    public IReadOnlyList<HandPlanner.Placed> Placed { get; }

    /// <summary>As a play counts them: each member of a long note is one.</summary>
    public int Notes => events.Count;

    /// <summary>How hard it is, 1 to 20.</summary>
    public int Level { get; }

    public string Suffix => pace.Suffix;

    /// <summary>Two long notes may sound at once, so there are two families of them: starts 11 and 21, and the members behind each.</summary>
    private void Add(Stroke stroke, int[] lanes, int[] chainEnds)
    {
        int tick = Tick(stroke.Beat);
        if (stroke.EndBeat is not { } end)
        {
            events.Add(new Event(tick, lanes[0], 0));
            return;
        }
        int family = chainEnds[0] < tick && chainEnds[0] <= chainEnds[1] || chainEnds[1] >= tick ? 0 : 1;
        int property = family == 0 ? 11 : 21;
        chainEnds[family] = Tick(end);
        events.Add(new Event(tick, lanes[0], property));
        for (int i = 0; i < stroke.Glides.Count; i++)
            events.Add(new Event(Tick(stroke.Glides[i].Beat), lanes[i + 1], property + 1));
        events.Add(new Event(Tick(end), lanes[^1], property + 2));
    }

    /// <param name="audio">The song's sound, beside the chart.</param>
    public string ToText(string audio)
    {
        StringBuilder text = new();
        text.Append("SEQ 1\n").Append($"type {pace.Type}\n").Append($"tpb {TicksInBeat}\n").Append($"end {Tick(song.Timeline.EndBeat)}\n");
        Bar before = default;
        foreach (Bar bar in song.Timeline.Bars)
        {
            if (bar.Tempo != before.Tempo || bar.Beats != before.Beats)
                text.Append(CultureInfo.InvariantCulture, $"tempo {Tick(bar.Beat)} {bar.Tempo} {bar.Beats}\n");
            before = bar;
        }
        text.Append($"object {MusicObject} {audio}\n").Append($"event 0 {MusicChannel} {MusicObject} 0 0\n");
        foreach (Event it in events.OrderBy(it => it.Tick))
            text.Append($"event {it.Tick} {it.Channel} {NoteObject} {it.Property} 0\n");
        return text.ToString();
    }

    private static int Tick(double beat) => (int)Math.Round(beat * TicksInBeat);

    /// <summary>From the notes a second, in the whole song and in its busiest four seconds.</summary>
    private static int Rate(List<Stroke> strokes)
    {
        if (strokes.Count < 2)
            return 1;
        double mean = strokes.Count / (strokes[^1].Second - strokes[0].Second);
        double busiest = strokes.Max(from => strokes.Count(it => it.Second >= from.Second && it.Second < from.Second + 4)) / 4.0;
        double both = strokes.Count(it => it.IsDouble) / (double)strokes.Count;
        return (int)Math.Clamp(Math.Round(1.5 * mean + 1.1 * busiest + 4 * both), 1, 20);
    }
}
