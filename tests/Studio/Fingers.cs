namespace Lumora.Tests.Studio;

/// <summary>Tries to play a chart with two fingers that need time between notes and time to travel, and never cross.</summary>
internal static class Fingers
{
    private readonly record struct Finger(double Free, int Lane, int Least, int Most);

    private readonly record struct Both(Finger Left, Finger Right);

    /// <summary>The second at which no way of playing is left, or null when the whole chart can be played.</summary>
    public static double? Stumble(IReadOnlyList<ReadChart.Note> notes, double rest)
    {
        HashSet<Both> ways = [new(new Finger(-9, 3, 3, 3), new Finger(-9, 9, 9, 9))];
        foreach (ReadChart.Note note in notes)
        {
            HashSet<Both> next = [];
            foreach (Both way in ways)
            {
                if (Play(way.Left, way.Right, note, rest, true) is { } left)
                    next.Add(way with { Left = left });
                if (Play(way.Right, way.Left, note, rest, false) is { } right)
                    next.Add(way with { Right = right });
            }
            if (next.Count == 0)
                return note.Second;
            ways = next;
        }
        return null;
    }

    private static Finger? Play(Finger finger, Finger other, ReadChart.Note note, double rest, bool isLeft)
    {
        int lane = note.Lanes[0], least = note.Lanes.Min(), most = note.Lanes.Max();
        double time = note.Second - finger.Free;
        bool isReached = time >= rest - 0.001 && Math.Abs(lane - finger.Lane) <= 2 + 45 * time;
        bool isOtherDown = other.Free >= note.Second - 0.001;
        bool isCrossed = isOtherDown && (isLeft ? most >= other.Least : least <= other.Most);
        return isReached && !isCrossed ? new Finger(note.End, note.Lanes[^1], least, most) : null;
    }
}
