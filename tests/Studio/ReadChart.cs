using System.Globalization;

namespace Lumora.Tests.Studio;

/// <summary>A chart file as a player meets it: notes with their seconds, long notes put together from their members.</summary>
internal sealed class ReadChart
{
    public sealed record Note(double Second, double End, IReadOnlyList<int> Lanes);

    private sealed record Event(int Tick, int Channel, int Object, int Property);

    private readonly List<(int Tick, double Tempo)> tempos = [];

    public int Type { get; }
    public double Length { get; }
    public double MusicStart { get; } = -1;
    public string Audio { get; } = "";
    public List<Note> Notes { get; } = [];

    /// <summary>What breaks the rules of the form.</summary>
    public List<string> Faults { get; } = [];

    public ReadChart(string text)
    {
        List<Event> events = [];
        int ticksInBeat = 0, end = 0;
        string[] lines = text.Split('\n', StringSplitOptions.RemoveEmptyEntries);
        if (lines[0] != "SEQ 1")
            Faults.Add("no head");
        foreach (string line in lines.Skip(1))
        {
            string[] words = line.Split(' ');
            int Whole(int i) => int.Parse(words[i], CultureInfo.InvariantCulture);
            switch (words[0])
            {
                case "type": Type = Whole(1); break;
                case "tpb": ticksInBeat = Whole(1); break;
                case "end": end = Whole(1); break;
                case "tempo": tempos.Add((Whole(1), double.Parse(words[2], CultureInfo.InvariantCulture))); break;
                case "object": Audio = words[2]; break;
                case "event": events.Add(new Event(Whole(1), Whole(2), Whole(3), Whole(4))); break;
                default: Faults.Add($"unknown word {words[0]}"); break;
            }
        }
        double Second(int tick)
        {
            double second = 0;
            for (int i = 0; i < tempos.Count && tempos[i].Tick < tick; i++)
                second += (Math.Min(tick, i + 1 < tempos.Count ? tempos[i + 1].Tick : tick) - tempos[i].Tick) * 60.0 / tempos[i].Tempo / ticksInBeat;
            return second;
        }

        Length = Second(end);
        int stride = Type switch { 113 => 1, 107 => 2, _ => 4 };
        Dictionary<int, List<Event>> open = [];
        foreach (Event it in events)
        {
            if (it.Tick > end || it.Tick < 0)
                Faults.Add($"{it} lies outside the song");
            if (it.Object == 1)
            {
                MusicStart = Second(it.Tick);
                continue;
            }
            if (it.Channel is < 0 or > 12 || it.Channel % stride != 0)
                Faults.Add($"{it} has no lane in type {Type}");
            if (it.Property == 0)
                Notes.Add(new Note(Second(it.Tick), Second(it.Tick), [it.Channel]));
            else if (it.Property is 11 or 21)
            {
                Close(it.Property);
                open[it.Property] = [it];
            }
            else if (!open.TryGetValue(it.Property < 20 ? 11 : 21, out List<Event>? chain))
                Faults.Add($"{it} belongs to no long note");
            else if (it.Tick <= chain[^1].Tick)
                Faults.Add($"{it} comes no later than the member before it");
            else
                chain.Add(it);
        }
        Close(11);
        Close(21);
        Notes.Sort((a, b) => a.Second.CompareTo(b.Second));

        void Close(int family)
        {
            if (!open.Remove(family, out List<Event>? chain))
                return;
            if (chain.Count < 2)
                Faults.Add($"{chain[0]} never ends");
            Notes.Add(new Note(Second(chain[0].Tick), Second(chain[^1].Tick), [.. chain.Select(it => it.Channel)]));
        }
    }
}
