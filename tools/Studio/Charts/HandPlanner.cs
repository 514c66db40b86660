namespace Lumora.Studio;

/// <summary>
/// Finds lanes and hands for a song's strokes: the notes follow the melody up and down, the hands take turns and never cross.
/// Keeps the best ways so far and goes on from each of them, stroke by stroke.
/// </summary>
public sealed class HandPlanner(Pace pace)
{
    private const int Kept = 40;
    private const int Neighbours = 12;

    /// <summary>What it costs when the other hand helps out.</summary>
    private const double WrongHand = 5;

    private const double Centre = Pace.LastChannel / 2.0;

    private readonly record struct Hand(double Lane, double Least, double Most, double Free);

    private sealed record Way(Way? Before, Hand Left, Hand Right, double Cost, Placed? Step, double LastLane, double LastSecond, int LastHand);

    /// <summary>Where a stroke is played: by the left hand, the right one, or both.</summary>
    public sealed record Placed(Stroke Stroke, int[]? Left, int[]? Right)
    {
        public int[]? LanesOf(int hand) => hand == 0 ? Left : Right;
    }

    private readonly int[] lanes = [.. Enumerable.Range(0, Pace.LastChannel / pace.Stride + 1).Select(it => it * pace.Stride)];

    public List<Placed> Plan(IReadOnlyList<Stroke> strokes)
    {
        List<Way> ways = [new(null, new Hand(3, 3, 3, -9), new Hand(9, 9, 9, -9), 0, null, Centre, -9, 0)];
        for (int i = 0; i < strokes.Count; i++)
        {
            double height = Height(strokes, i);
            ways = [.. ways.SelectMany(it => Next(it, strokes[i], height)).OrderBy(it => it.Cost).Take(Kept)];
        }

        List<Placed> placed = [];
        for (Way? way = ways[0]; way is not null; way = way.Before)
            if (way.Step is not null)
                placed.Add(way.Step);
        placed.Reverse();
        return placed;
    }

    /// <summary>How high the stroke lies among its neighbours, 0 to 1: by pitch, and for a run of drums by its place in the run.</summary>
    private static double Height(IReadOnlyList<Stroke> strokes, int index)
    {
        Stroke stroke = strokes[index];
        if (stroke.Pitch is not { } pitch)
        {
            int first = index, last = index;
            while (first > 0 && strokes[first - 1].Pitch is null)
                first--;
            while (last < strokes.Count - 1 && strokes[last + 1].Pitch is null)
                last++;
            return last - first >= 3 ? (index - first) / (double)(last - first) : stroke.Track.StartsWith("kick") ? 0.2 : 0.8;
        }
        double low = pitch, high = pitch;
        for (int i = Math.Max(0, index - Neighbours); i < Math.Min(strokes.Count, index + Neighbours + 1); i++)
            if (strokes[i].Track == stroke.Track && strokes[i].Pitch is { } other)
                (low, high) = (Math.Min(low, other), Math.Max(high, other));
        // Most tones lie in the middle; stretched, they reach the outer lanes as well.
        return high - low < 2 ? 0.5 : Math.Clamp(0.5 + 1.4 * ((pitch - low) / (high - low) - 0.5), 0, 1);
    }

    /// <summary>Slow notes use all lanes as one keyboard; in fast ones the hands take turns, and each moves within its half.</summary>
    private static double Target(double height, int hand, double wait)
    {
        double turns = Math.Clamp((0.62 - wait) / 0.25, 0, 1);
        return (1 - turns) * Pace.LastChannel * height + turns * (0.3 + 6.2 * hand + 5.2 * height);
    }

    private IEnumerable<Way> Next(Way way, Stroke stroke, double height)
    {
        // A stroke that no hand can reach in time is left out, at a price that other ways undercut.
        yield return way with { Before = way, Cost = way.Cost + 12, Step = null };
        double wait = stroke.Second - way.LastSecond;
        if (stroke.IsDouble && IsFree(way.Left, stroke) && IsFree(way.Right, stroke))
        {
            foreach (int left in lanes)
                foreach (int right in lanes)
                    if (left < Centre && right > Centre)
                        yield return Both(way, stroke, left, right, height);
            yield break;
        }
        for (int hand = 0; hand < 2; hand++)
        {
            Hand own = hand == 0 ? way.Left : way.Right, other = hand == 0 ? way.Right : way.Left;
            if (!IsFree(own, stroke))
                continue;
            // A hand that is asked for plays in its half, however slow.
            double target = Target(height, hand, stroke.Hand is null ? wait : 0);
            double help = stroke.Hand is { } asked && asked != hand ? WrongHand : 0;
            foreach (int lane in lanes)
            {
                int[] path = Path(stroke, lane);
                int least = path.Min(), most = path.Max();
                bool isOtherNear = stroke.Second - other.Free < 0.5;
                if (isOtherNear && (hand == 0 ? most >= other.Least : least <= other.Most))
                    continue;

                double cost = way.Cost + help + 0.5 * Math.Abs(lane - target);
                // A slide needs room to go on.
                for (int i = 1; i < path.Length; i++)
                    cost += path[i] == path[i - 1] ? 4 : 0;
                cost += 0.6 * Math.Max(0, hand == 0 ? most - Centre - 1 : Centre - 1 - least);
                cost += Travel(own, lane, stroke);
                if (hand == way.LastHand && wait < 0.6)
                    cost += 5 * (0.6 - wait);
                if (lane == way.LastLane && wait < 0.5)
                    cost += 0.7;
                Hand moved = new(path[^1], least, most, stroke.EndSecond);
                yield return new Way(way, hand == 0 ? moved : way.Left, hand == 1 ? moved : way.Right, cost,
                    new Placed(stroke with { IsDouble = false }, hand == 0 ? path : null, hand == 1 ? path : null), path[^1], stroke.Second, hand);
            }
        }
    }

    private static Way Both(Way way, Stroke stroke, int left, int right, double height)
    {
        double cost = way.Cost + 0.4 * (Math.Abs(left - Target(height, 0, 0)) + Math.Abs(right - Target(height, 1, 0)))
            + Travel(way.Left, left, stroke) + Travel(way.Right, right, stroke);
        return new Way(way, new Hand(left, left, left, stroke.EndSecond), new Hand(right, right, right, stroke.EndSecond), cost,
            new Placed(stroke with { Glides = [] }, [left], [right]), right, stroke.Second, -1);
    }

    /// <summary>It is too far for one hand in so short a time.</summary>
    public static bool IsLeap(double lanes, double seconds) => Math.Abs(lanes) >= 4 && seconds < 0.35 - 1e-6;

    /// <summary>Long ways in a short time are dear.</summary>
    private static double Travel(Hand hand, int lane, Stroke stroke)
    {
        double way = lane - hand.Lane, time = stroke.Second - hand.Free;
        return 0.12 * Math.Abs(way) / Math.Max(0.12, time) + (IsLeap(way, time) ? 4 : 0);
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
