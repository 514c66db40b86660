namespace Lumora.Studio;

/// <summary>An artist's way of singing.</summary>
/// <param name="Artist">The artist's code.</param>
/// <param name="Tempo">Beats a minute.</param>
/// <param name="Height">Semitones from middle C up to degree 1.</param>
public sealed record Singer(int Artist, Instrument Voice, double Tempo, int Height)
{
    private const double Loudness = -17, Room = 1.2;

    /// <summary>Beats in which the last tone dies away.</summary>
    private const double Tail = 1.6;

    /// <summary>One short line alone.</summary>
    /// <param name="first">The place of its first syllable among those that this artist is fond of.</param>
    public SoundReader.Sound Sing(string file, Part line, int stepsInBeat, int first)
    {
        Song song = new(file) { Tempo = Tempo, Room = Room };
        song.Timeline.Add(1, Tempo, line.Bars[0].Length / (double)stepsInBeat, 60 + Height);
        Track track = new("voice", Voice);
        new ToneWriter(track, static beat => beat)
            .Write(line, line.Bars[0], song.Timeline.Bars[0], static _ => throw new InvalidOperationException("A melody needs no chords"), 1);
        for (int i = 0; i < track.Tones.Count; i++)
            track.Tones[i] = track.Tones[i] with { Index = first + i };
        song.Timeline.Add(1, Tempo, Tail, 60 + Height);
        song.Tracks.Add(track);
        return new(line.Verb, song, Loudness);
    }

    /// <summary>Some bars of a song whose track "lead" this artist sings; after the last bar the first one follows.</summary>
    public SoundReader.Sound Sing(Song song, int from, int bars)
    {
        Song part = new(song.File) { Tempo = song.Tempo, Room = song.Room };
        foreach (Track track in song.Tracks)
            part.Tracks.Add(track.Name == "lead" ? new("lead", Voice) : new(track.Name, track.Instrument));
        for (int i = 0; i < bars; i++)
        {
            Bar bar = song.Timeline.Bars[(from + i) % song.Timeline.Bars.Count];
            double moved = part.Timeline.EndBeat - bar.Beat;
            part.Timeline.Add(1, bar.Tempo, bar.Beats, bar.Key);
            foreach ((Track all, Track some) in song.Tracks.Zip(part.Tracks))
                some.Tones.AddRange(all.Tones.Where(it => it.Written >= bar.Beat - 1e-6 && it.Written < bar.Beat + bar.Beats - 1e-6)
                    .Select(it => it with { Beat = it.Beat + moved, Pitch = it.Pitch + (some.Name == "lead" ? Octave : 0) }));
        }
        part.Timeline.Add(1, song.Tempo, 2, song.Key);
        return new("theme", part, Loudness);
    }

    /// <summary>Semitones: deep voices sing what all sing an octave lower.</summary>
    private int Octave => Height < -6 ? -12 : 0;
}
