/*
 * Renders a whole song to one stereo buffer. Mix plays each track into a shared scratch buffer,
 * shapes it there, then adds it both to the mix and, scaled by its Room, to a hall buffer that is
 * answered once for all tracks together. The push curve is computed before the loop because every
 * track's gain reads it. A looping song is rendered with a tail, which Close folds back onto the
 * beginning at the very end, after Widen.
 */
namespace Lumora.Studio;

/// <summary>Lets the band play: every track through its own effects, all in one hall.</summary>
public static class Mixer
{
    /// <summary>Seconds for the last sounds to die away.</summary>
    private const double Tail = 3;

    /// <param name="only">Tracks to hear alone; none for all.</param>
    public static Stereo Mix(Song song, params string[] only)
    {
        int length = (int)Math.Round(song.Seconds * Stereo.Rate);
        // Only a loop gets room for the tail; otherwise the mix ends at the song's length and
        // Stereo.Add drops whatever would ring beyond it.
        int full = length + (song.IsLoop ? (int)(Tail * Stereo.Rate) : 0);
        Stereo mix = new(full), hall = new(full), track = new(full);
        // Built from the whole song, not from the chosen tracks, so a track heard alone still dips
        // where the kicks would push it.
        float[] push = Push(song, full);
        foreach (Track each in song.Tracks)
        {
            if (each.Tones.Count == 0 || only.Length > 0 && !only.Contains(each.Name))
                continue;
            // The buffer still holds the track before, and Player only adds to it.
            track.Clear();
            new Player(each, song.Timeline.SecondAt).Play(track);
            Shape(track, each.Instrument.Channel, 60 / song.Tempo, push);
            mix.Add(track);
            hall.Add(track, (float)each.Instrument.Channel.Room);
        }
        mix.Add(Room.Answer(hall, song.Room));
        Widen(mix);
        return song.IsLoop ? Close(mix, length) : mix;
    }

    private static void Widen(Stereo mix)
    {
        for (int i = 0; i < mix.Length; i++)
        {
            // The sum of both sides stays as it was while their difference grows by 1.3: left 1
            // and right 0 become 1.15 and -0.15.
            float side = 0.15f * (mix.Left[i] - mix.Right[i]);
            mix.Left[i] += side;
            mix.Right[i] -= side;
        }
    }

    private static void Shape(Stereo track, Channel channel, double beat, float[] push)
    {
        Cut(track.Left, channel);
        Cut(track.Right, channel);
        if (channel.Chorus > 0)
            Chorus.Apply(track, channel.Chorus);
        float level = Stereo.FromDecibels(channel.Level);
        // The squares of both gains add up to twice the squared level wherever the track stands:
        // Pan 0 gives 1 and 1, Pan 1 gives 0 and 1.41. Pan must stay within -1 to 1, or a root
        // turns into NaN.
        float toLeft = level * MathF.Sqrt(1 - (float)channel.Pan), toRight = level * MathF.Sqrt(1 + (float)channel.Pan);
        float width = (float)channel.Width, pump = (float)channel.Pump;
        for (int i = 0; i < track.Length; i++)
        {
            // Width 0 leaves only the middle, 1 keeps the sides as they were, and more spreads
            // them.
            float middle = 0.5f * (track.Left[i] + track.Right[i]), side = 0.5f * width * (track.Left[i] - track.Right[i]);
            float gain = 1 - pump * push[i];
            track.Left[i] = (middle + side) * gain * toLeft;
            track.Right[i] = (middle - side) * gain * toRight;
        }
        // Echo runs after the gain loop, so the push isn't applied to its output.
        if (channel.EchoLevel > 0)
            Echo.Apply(track, channel.EchoBeats * beat, channel.EchoFeedback, channel.EchoLevel);
    }

    private static void Cut(float[] side, Channel channel)
    {
        if (channel.LowCut > 0)
        {
            // A fresh filter for each call: its memory belongs to one side of one track and must
            // not leak into another.
            Filter filter = default;
            filter.Set(channel.LowCut, 0.7);
            foreach (ref float value in side.AsSpan())
                value = filter.High(value);
        }
        if (channel.Drive > 0)
        {
            // Quiet sound grows by the root of the drive while loud sound can't pass one over that
            // root: Drive 3 makes 4, so quiet parts double and peaks stay below 0.5.
            float drive = 1 + (float)channel.Drive, level = 1 / MathF.Sqrt(drive);
            foreach (ref float value in side.AsSpan())
                value = value == 0 ? 0 : MathF.Tanh(value * drive) * level;
        }
        // Comes after the drive so that it also dulls the overtones that the bending adds.
        if (channel.HighCut > 0)
        {
            Filter filter = default;
            filter.Set(channel.HighCut, 0.7);
            foreach (ref float value in side.AsSpan())
                value = filter.Low(value);
        }
    }

    /// <summary>How far each kick pushes the others down: at once, and back within most of a beat.</summary>
    private static float[] Push(Song song, int length)
    {
        float[] push = new float[length];
        // In samples: at tempo 120 a beat is 24000, so the way back takes 19200.
        int back = (int)(0.8 * 60 / song.Tempo * Stereo.Rate);
        foreach (Tone kick in song.Tracks.Where(it => it.Name.StartsWith("kick")).SelectMany(it => it.Tones))
        {
            int start = (int)(song.Timeline.SecondAt(kick.Beat) * Stereo.Rate);
            // The 200 samples before the kick ramp up to the full push, since a sudden jump in
            // gain would click.
            for (int i = -200; i < back; i++)
            {
                int at = start + i;
                if (at < 0 || at >= length)
                    continue;
                float way = 1 - (float)Math.Max(0, i) / back;
                // On the kick way is 1 and the amount 1; halfway back it is 0.25 * 2 = 0.5, and it
                // flattens out towards 0.
                float amount = i < 0 ? (i + 200) / 200f : way * way * (3 - 2 * way);
                // The larger one wins, so overlapping kicks never push beyond 1.
                push[at] = Math.Max(push[at], amount);
            }
        }
        return push;
    }

    /// <summary>Lays what rings after the end over the beginning, so that the loop has no seam.</summary>
    private static Stereo Close(Stereo mix, int length)
    {
        Stereo loop = mix.Part(0, length);
        for (int i = length; i < mix.Length; i++)
        {
            // The remainder lets a tail longer than the loop go round again: with a loop of 2
            // seconds, the third second of tail lands on the first.
            loop.Left[(i - length) % length] += mix.Left[i];
            loop.Right[(i - length) % length] += mix.Right[i];
        }
        return loop;
    }
}
