namespace Lumora.Studio;

/// <summary>Makes a difficulty's picked tones playable: not too close together, long tones held, time to breathe at both ends.</summary>
public static class StrokePicker
{
    /// <summary>Seconds without notes at the song's start and end.</summary>
    public const double Breath = 2;

    private const double LetGo = 0.17;

    public static List<Stroke> Pick(Song song, IReadOnlyList<Cue> cues, Pace pace)
    {
        List<Stroke> strokes = [];
        double lastSecond = song.Seconds - Breath;
        HashSet<Track> melodic = [.. song.Tracks.Where(it => it.IsMelodic)];
        foreach (IGrouping<double, Cue> moment in cues.GroupBy(it => Math.Round(it.Tone.Beat, 4)).OrderBy(it => it.Key))
        {
            // The melody speaks for all that sounds with it.
            Cue cue = moment.OrderByDescending(it => melodic.Contains(it.Track)).First();
            double second = song.Timeline.SecondAt(cue.Tone.Beat);
            if (second < Breath || second > lastSecond)
                continue;
            double? pitch = melodic.Contains(cue.Track) ? cue.Tone.Pitch : null;
            Stroke stroke = new(cue.Tone.Beat, second, pitch, cue.Track.Name, moment.Any(it => it.IsDouble), null, second, []) { Hand = cue.Track.Hand };
            if (pitch is not null)
                stroke = Hold(song, stroke, cue.Tone, pace);
            if (strokes.Count > 0 && second - strokes[^1].Second < pace.Gap - 1e-6)
            {
                if (Weight(stroke) <= Weight(strokes[^1]))
                    continue;
                strokes.RemoveAt(strokes.Count - 1);
            }
            strokes.Add(stroke);
        }
        LeaveHandsFree(strokes, pace);
        return Clear(strokes, pace);
    }

    /// <summary>One hand plays a double that the melody follows too soon for both: a tone of it would be lost.</summary>
    private static void LeaveHandsFree(List<Stroke> strokes, Pace pace)
    {
        for (int i = 0; i + 1 < strokes.Count; i++)
        {
            Stroke stroke = strokes[i], next = strokes[i + 1];
            bool isMelodyNext = next.Pitch is not null && (stroke.Pitch is null || stroke.Track == next.Track);
            if (stroke.IsDouble && isMelodyNext && next.Second - stroke.EndSecond < pace.HandGap - 1e-6)
                strokes[i] = stroke with { IsDouble = false };
        }
    }

    private static Stroke Hold(Song song, Stroke stroke, Tone tone, Pace pace)
    {
        double length = song.Timeline.SecondAt(tone.End) - stroke.Second;
        if (length < pace.Hold * (tone.Glides.Count > 0 ? 0.6 : 1))
            return stroke;
        // Let go on the last part of a beat that leaves the hand time for what follows.
        // After a double no other hand is free for it.
        double latest = Math.Min(song.Timeline.SecondAt(tone.End) - (stroke.IsDouble ? pace.HandGap : LetGo), song.Seconds - Breath);
        double last = tone.Glides.Count > 0 ? tone.Glides[^1].Beat : tone.Beat;
        for (double parts = Math.Floor(tone.End * song.Parts + 1e-6); parts / song.Parts is var end && end > last + 0.2; parts--)
            if (song.Timeline.SecondAt(end) <= latest)
                return stroke with { EndBeat = end, EndSecond = song.Timeline.SecondAt(end), Glides = tone.Glides };
        return stroke;
    }

    private static int Weight(Stroke stroke) =>
        (stroke.Beat == Math.Floor(stroke.Beat) ? 4 : stroke.Beat * 2 == Math.Floor(stroke.Beat * 2) ? 2 : 0)
        + (stroke.Pitch is null ? 0 : 3) + (stroke.IsDouble ? 2 : 0) + (stroke.IsHeld ? 2 : 0);

    /// <summary>Takes away what one hand could not play while the other holds.</summary>
    private static List<Stroke> Clear(List<Stroke> strokes, Pace pace)
    {
        List<Stroke> clear = [];
        Stroke? held = null;
        double before = 0;
        foreach (Stroke stroke in strokes)
        {
            if (held is null || stroke.Second > held.EndSecond + 0.02)
            {
                held = stroke.IsHeld ? stroke : null;
                before = stroke.Second;
                clear.Add(stroke);
                continue;
            }
            if (held.IsDouble || pace.BesideHold == 0 || stroke.Second - before < pace.BesideHold - 1e-6)
                continue;
            before = stroke.Second;
            clear.Add(stroke with { IsDouble = false, EndBeat = null, EndSecond = stroke.Second, Glides = [] });
        }
        return clear;
    }
}
