/*
 * Turns the text of a chart into plain notes that tests can compare, with the engine's SeqContext
 * doing the parsing. The constructor does all the work: it walks the events in order, adds taps at
 * once and gathers long notes in chains, which Close turns into one Note each. Broken rules go
 * into Faults instead of being thrown, so a caller has to look there.
 */
using System.Text;

namespace Lumora.Tests.Studio;

/// <summary>A chart as the play reads it: notes with their seconds, long notes put together from their members.</summary>
internal sealed class ReadChart
{
    public sealed record Note(double Second, double End, IReadOnlyList<int> Lanes);

    public double Length { get; }
    public double MusicStart { get; } = -1;
    public List<Note> Notes { get; } = [];

    /// <summary>What breaks the rules of lanes and long notes.</summary>
    public List<string> Faults { get; } = [];

    public ReadChart(string text)
    {
        SeqContext context = new();
        context.OpenFromMemory(Encoding.UTF8.GetBytes(text));
        SEQInfo info = context.Info!.Value;
        Length = info.secLength;
        // Lanes lie between 0 and 12 in each type, only further apart: 113 takes all 13, 107 the
        // seven even ones, and any other type 0, 4, 8 and 12.
        int stride = info.type switch { 113 => 1, 107 => 2, _ => 4 };
        Dictionary<int, List<SEQEvent>> open = [];
        for (int i = 0; i < info.eventCount; i++)
        {
            SEQEvent it = context.GetEvent(i)!.Value;
            string name = $"event {i} at {it.sec:0.000} s";
            if (it.objectId == 1)
            {
                MusicStart = it.sec;
                continue;
            }
            if (it.channelId is < 0 or > 12 || it.channelId % stride != 0)
                Faults.Add($"{name} has no lane in type {info.type}");
            if (it.property == 0)
                Notes.Add(new Note(it.sec, it.sec, [it.channelId]));
            else if (it.property is 11 or 21)
            {
                // A new head ends the chain of its family that is still open, which would
                // otherwise be lost when it is replaced.
                Close(it.property);
                open[it.property] = [it];
            }
            else if (!open.TryGetValue(it.property < 20 ? 11 : 21, out List<SEQEvent>? chain))
                Faults.Add($"{name} belongs to no long note");
            else if (it.tick <= chain[^1].tick)
                Faults.Add($"{name} comes no later than the member before it");
            else
                chain.Add(it);
        }
        Close(11);
        Close(21);
        // A long note is added only when it closes, so taps that began after it may stand before
        // it.
        Notes.Sort((a, b) => a.Second.CompareTo(b.Second));
        context.Close();

        void Close(int family)
        {
            if (!open.Remove(family, out List<SEQEvent>? chain))
                return;
            if (chain.Count < 2)
                Faults.Add($"the long note at {chain[0].sec:0.000} s never ends");
            Notes.Add(new Note(chain[0].sec, chain[^1].sec, [.. chain.Select(it => it.channelId)]));
        }
    }
}
