namespace Lumora.Studio;

/// <summary>Looks for melodies that rub against their chords or are too high to hum along, and for choruses with the same chords.</summary>
public static class TuneCheck
{
    /// <summary>Beats from which on a wrong tone is no passing one.</summary>
    private const double Long = 0.99;

    private const int OpeningChords = 4;

    /// <summary>Few listeners can sing above this E, and none for long.</summary>
    private const double Highest = 76, HighShare = 0.1;

    public static IEnumerable<Finding> Find(Song song)
    {
        foreach (Track track in song.Tracks.Where(static it => it.IsMelodic))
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
        foreach (Track singer in song.Tracks.Where(track => track.IsSung && song.Cues.Any(cues => cues.Exists(it => it.Track == track))))
            if (singer.Tones.Where(static it => it.Pitch > Highest).Sum(static it => it.Length) is var high
                && high > HighShare * singer.Tones.Sum(static it => it.Length))
                yield return new Finding(song, null, $"{singer.Name} sings too high to hum along");
    }

    public static IEnumerable<Finding> Compare(IReadOnlyList<Song> songs)
    {
        for (int i = 0; i < songs.Count; i++)
            for (int j = 0; j < i; j++)
                if (Opening(songs[i]) == Opening(songs[j]))
                    yield return Finding.At(songs[i], songs[i].PreviewBeat, $"the chorus has the chords of {Path.GetFileNameWithoutExtension(songs[j].File)}");
    }

    private static bool Rubs(Song song, double beat, double pitch)
    {
        Chord chord = song.ChordAt(beat);
        int above = (int)Math.Round(pitch) - song.Timeline.BarAt(beat).Key - chord.Root;
        bool Has(int tone) => chord.Tones.Any(it => (it - tone) % 12 == 0);
        return !Has(above) && Has(above - 1);
    }

    /// <summary>The first chords of the chorus, in whatever key.</summary>
    private static string Opening(Song song) => string.Join(' ', song.Chords.Skip(song.Timeline.NumberAt(song.PreviewBeat) - 1)
        .SelectMany(static it => it).Select(static it => it.Root).Distinct().Take(OpeningChords));
}
