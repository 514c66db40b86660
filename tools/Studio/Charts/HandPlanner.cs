namespace Lumora.Studio;

/// <summary>
/// Finds lanes and hands for a song's strokes: the notes follow the melody up and down, the hands take turns and never cross.
/// Keeps the best ways so far and goes on from each of them, stroke by stroke.
/// </summary>
public sealed class HandPlanner(Pace pace)
{
    private const int Kept = 40;
    private const double Centre = Pace.LastChannel / 2.0;

    private readonly record struct Hand(double Lane, double Least, double Most, double Free);

    private sealed record Way(Way? Before, Hand Left, Hand Right, double Cost, Placed? Step, double LastLane, double LastSecond, int LastHand);

    /// <summary>Where a stroke is played; the second lane belongs to the right hand when both play.</summary>
    public sealed record Placed(Stroke Stroke, int[] Lanes, int[]? SecondLanes);

    private readonly int[] lanes = [.. Enumerable.Range(0, Pace.LastChannel / pace.Stride + 1).Select(it => it * pace.Stride)];

    public List<Placed> Plan(IReadOnlyList<Stroke> strokes)
    {
        List<Way> ways = [new(null, new Hand(3, 3, 3, -9), new Hand(9, 9, 9, -9), 0, null, Centre, -9, 0)];
        for (int i = 0; i < strokes.Count; i++)
        {
            Stroke stroke = strokes[i], before = strokes[Math.Max(0, i - 1)];
            double target = Target(strokes, i);
            double? rise = stroke.Pitch - before.Pitch;
            ways = [.. ways.SelectMany(it => Next(it, stroke, target, stroke.Second - before.Second < 2 ? rise : null)).OrderBy(it => it.Cost).Take(Kept)];
        }

        List<Placed> placed = [];
        for (Way? way = ways[0]; way is not null; way = way.Before)
            if (way.Step is not null)
                placed.Add(way.Step);
        placed.Reverse();
        return placed;
    }

    /// <summary>The lane that fits the pitch among its neighbours; drums beat time on both sides.</summary>
    private static double Target(IReadOnlyList<Stroke> strokes, int index)
    {
        if (strokes[index].Pitch is not { } pitch)
            return strokes[index].Track.StartsWith("kick") ? 3.5 : 8.5;
        double low = pitch, high = pitch;
        for (int i = Math.Max(0, index - 16); i < Math.Min(strokes.Count, index + 17); i++)
            if (strokes[i].Pitch is { } other)
                (low, high) = (Math.Min(low, other), Math.Max(high, other));
        return high - low < 3 ? Centre : Pace.LastChannel * (pitch - low) / (high - low);
    }

    private IEnumerable<Way> Next(Way way, Stroke stroke, double target, double? rise)
    {
        // A stroke that no hand can reach in time is left out, at a price that other ways undercut.
        yield return way with { Before = way, Cost = way.Cost + 12, Step = null };
        if (stroke.IsDouble)
        {
            if (IsFree(way.Left, stroke) && IsFree(way.Right, stroke))
                foreach (int left in lanes)
                    foreach (int right in lanes)
                        if (left < Centre && right > Centre)
                            yield return Both(way, stroke, left, right);
            yield break;
        }
        for (int hand = 0; hand < 2; hand++)
        {
            Hand own = hand == 0 ? way.Left : way.Right, other = hand == 0 ? way.Right : way.Left;
            if (!IsFree(own, stroke))
                continue;
            foreach (int lane in lanes)
            {
                int[] path = Path(stroke, lane);
                int least = path.Min(), most = path.Max();
                bool isOtherNear = stroke.Second - other.Free < 0.5;
                if (isOtherNear && (hand == 0 ? most >= other.Least : least <= other.Most) && !(path.Length == 1 && lane == other.Lane && other.Free < stroke.Second - pace.HandGap))
                    continue;

                double wait = stroke.Second - way.LastSecond;
                double cost = way.Cost + 0.16 * Math.Abs(lane - target);
                // A slide needs room to go on.
                for (int i = 1; i < path.Length; i++)
                    cost += path[i] == path[i - 1] ? 4 : 0;
                // Each hand has its half of the lanes.
                cost += 0.55 * Math.Max(0, hand == 0 ? most - Centre : Centre - least);
                cost += 0.05 * Math.Abs(lane - own.Lane) / Math.Max(0.12, stroke.Second - own.Free);
                if (hand == way.LastHand && wait < 0.6)
                    cost += 2.6 * (0.6 - wait);
                if (rise is { } up)
                {
                    double wanted = Math.Clamp(up * 0.9, -5, 5);
                    double went = lane - way.LastLane;
                    cost += 0.14 * Math.Abs(went - wanted) + (up != 0 && went * up < 0 ? 0.9 : 0);
                    // The same tone again may stay where it is when there is time, else it trills.
                    if (went == 0 && (up != 0 || wait < 0.3))
                        cost += 0.8;
                }
                else if (lane == way.LastLane)
                    cost += 0.6;
                Hand moved = new(path[^1], least, most, stroke.EndSecond);
                yield return new Way(way, hand == 0 ? moved : way.Left, hand == 1 ? moved : way.Right, cost, new Placed(stroke, path, null), path[^1], stroke.Second, hand);
            }
        }
    }

    private Way Both(Way way, Stroke stroke, int left, int right)
    {
        double cost = way.Cost + 0.2 * Math.Abs(left + right - Pace.LastChannel) + 0.12 * Math.Abs(right - left - 6)
            + 0.05 * (Math.Abs(left - way.Left.Lane) + Math.Abs(right - way.Right.Lane));
        return new Way(way, new Hand(left, left, left, stroke.EndSecond), new Hand(right, right, right, stroke.EndSecond), cost,
            new Placed(stroke with { Glides = [] }, [left], [right]), right, stroke.Second, -1);
    }

    private bool IsFree(Hand hand, Stroke stroke) => stroke.Second - hand.Free >= pace.HandGap - 1e-6;

    /// <summary>The lanes of a held note: one where it begins, and one for each glide.</summary>
    private int[] Path(Stroke stroke, int lane)
    {
        int[] path = new int[stroke.Glides.Count + 1];
        path[0] = lane;
        double pitch = stroke.Pitch ?? 0;
        for (int i = 1; i < path.Length; i++)
        {
            double rise = stroke.Glides[i - 1].Pitch - pitch;
            int steps = (int)Math.Clamp(Math.Round(Math.Abs(rise) * 0.8 / pace.Stride), 1, Math.Max(1, 4 / pace.Stride));
            int to = path[i - 1] + Math.Sign(rise) * steps * pace.Stride;
            path[i] = Math.Clamp(to, 0, Pace.LastChannel);
            pitch = stroke.Glides[i - 1].Pitch;
        }
        return path;
    }
}
