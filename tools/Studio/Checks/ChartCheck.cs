/*
 * Plans a song's chart at each difficulty and reports where its density, its pauses or the moves
 * of one hand pass a limit. The public Find goes through Pulse, whose index also picks the pace of
 * the chart and the name put before each finding, so these tables must keep the same order. The
 * private Find measures the placed strokes, which have to come in order of time.
 */
namespace Lumora.Studio;

/// <summary>Looks for what is no fun to play: pauses, leaps of one hand, charts that are too full or too empty for their difficulty.</summary>
public static class ChartCheck
{
    /// <summary>Seconds without a note.</summary>
    private const double LongestPause = 6.5;

    /// <summary>Moments to act in a second: in the whole song, and in its busiest four seconds.</summary>
    private static readonly (double Least, double Most, double Peak)[] Pulse = [(0.6, 1.4, 2.5), (1.3, 2.6, 4), (2.6, 4.2, 6)];

    public static IEnumerable<Finding> Find(Song song)
    {
        for (int difficulty = 0; difficulty < Pulse.Length; difficulty++)
        {
            IReadOnlyList<HandPlanner.Placed> placed = new Chart(song, difficulty).Placed;
            foreach (Finding finding in Find(song, placed, Pulse[difficulty]))
                yield return finding with { What = $"{Part.Difficulties[difficulty]}: {finding.What}" };
        }
    }

    private static IEnumerable<Finding> Find(Song song, IReadOnlyList<HandPlanner.Placed> placed, (double Least, double Most, double Peak) pulse)
    {
        // Needs at least one stroke, since both indexes throw on an empty list. A double counts
        // once: 41 strokes over 20 seconds make 2.05 a second.
        double played = placed[^1].Stroke.Second - placed[0].Stroke.Second, mean = placed.Count / played;
        if (mean < pulse.Least || mean > pulse.Most)
            yield return new Finding(song, null, $"{mean:0.0} notes a second, outside {pulse.Least} to {pulse.Most}");
        HandPlanner.Placed busiest = placed.MaxBy(from => CountFrom(placed, from))!;
        // Compares counts, not rates: a peak of 4 allows 16 strokes in the window, and 17 are
        // reported as 4.25 a second.
        if (CountFrom(placed, busiest) > pulse.Peak * 4)
            yield return Finding.At(song, busiest.Stroke.Beat, $"{CountFrom(placed, busiest) / 4.0} notes a second, more than {pulse.Peak}");

        double free = 0;
        (double Free, int Lane)[] hands = [(-9, 0), (-9, 0)];
        foreach (HandPlanner.Placed it in placed)
        {
            if (it.Stroke.Second - free > LongestPause)
                yield return Finding.At(song, it.Stroke.Beat, $"{it.Stroke.Second - free:0.0} seconds without a note come before");
            // A tap beside a held note ends before it, so the later end stays: after a hold until
            // 12, a tap at 10 leaves 12.
            free = Math.Max(free, it.Stroke.EndSecond);
            for (int hand = 0; hand < 2; hand++)
                if (it.LanesOf(hand) is { } lanes)
                {
                    // Measured from where and when the hand let go to the first lane of the new
                    // stroke. The start at -9 keeps a hand's first stroke from counting as a leap.
                    if (HandPlanner.IsLeap(lanes[0] - hands[hand].Lane, it.Stroke.Second - hands[hand].Free))
                        yield return Finding.At(song, it.Stroke.Beat,
                            $"a hand leaps from lane {hands[hand].Lane} to {lanes[0]} in {it.Stroke.Second - hands[hand].Free:0.00} seconds");
                    hands[hand] = (it.Stroke.EndSecond, lanes[^1]);
                }
        }
    }

    private static int CountFrom(IReadOnlyList<HandPlanner.Placed> placed, HandPlanner.Placed from) =>
        placed.Count(it => it.Stroke.Second >= from.Stroke.Second && it.Stroke.Second < from.Stroke.Second + 4);
}
