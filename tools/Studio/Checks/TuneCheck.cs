namespace Lumora.Studio;

/// <summary>Looks for melodies that rub against their chords, and for choruses that begin alike.</summary>
public static class TuneCheck
{
    /// <summary>Beats from which on a wrong tone is no passing one.</summary>
    private const double Long = 0.99;

    private const int OpeningTones = 3, OpeningChords = 4;

    public static IEnumerable<Finding> Find(Song song)
    {
        foreach (Track track in song.Tracks.Where(track => track.IsMelodic && song.Cues.Any(cues => cues.Exists(it => it.Track == track))))
            foreach (Tone tone in track.Tones)
            {
                double at = tone.Written;
                foreach (double pitch in tone.Glides.Select(static it => it.Pitch).Prepend(tone.Pitch))
                {
                    double end = tone.Glides.FirstOrDefault(it => it.Beat > at + 1e-6, new Glide(tone.End, 0)).Beat;
                    for (double beat = at; beat < end - Long; beat++)
                        if (Rubs(song, beat, pitch) && Rubs(song, beat + Long, pitch))
                        {
                            yield return Finding.At(song, beat, $"{track.Name} holds a tone a semitone above one of the chord");
                            break;
                        }
                    at = end;
                }
            }
    }

    public static IEnumerable<Finding> Compare(IReadOnlyList<Song> songs)
    {
        for (int i = 0; i < songs.Count; i++)
            for (int j = 0; j < i; j++)
                if (Opening(songs[i]) == Opening(songs[j]))
                    yield return Finding.At(songs[i], songs[i].PreviewBeat, $"the chorus begins like that of {Path.GetFileNameWithoutExtension(songs[j].File)}");
    }

    private static bool Rubs(Song song, double beat, double pitch)
    {
        Chord chord = song.ChordAt(beat);
        int above = (int)Math.Round(pitch) - song.Timeline.BarAt(beat).Key - chord.Root;
        bool Has(int tone) => chord.Tones.Any(it => (it - tone) % 12 == 0);
        return !Has(above) && Has(above - 1);
    }

    /// <summary>The first tones and chords of the chorus, in whatever key.</summary>
    private static string Opening(Song song)
    {
        int bar = song.Timeline.NumberAt(song.PreviewBeat) - 1, key = song.Timeline.Bars[bar].Key;
        Track? lead = song.Cues[^1].Find(it => it.Track.IsMelodic && it.Tone.Written >= song.PreviewBeat)?.Track;
        IEnumerable<double>? tones = lead?.Tones.Where(it => it.Written >= song.PreviewBeat).Take(OpeningTones).Select(it => (it.Pitch - key) % 12);
        IEnumerable<int> roots = song.Chords.Skip(bar).SelectMany(static it => it).Select(static it => it.Root).Distinct().Take(OpeningChords);
        return $"{string.Join(' ', tones ?? [])} over {string.Join(' ', roots)}";
    }
}
