/*
 * Measures a song's loudness in two rounds. First the plain mix is split into a melody and the
 * rest, and the two are compared in the bars where that melody leads; then the mastered song, and
 * its preview if it has one, are held against the peak ceiling and their wanted loudness. Findings
 * come lazily, so the mastering waits until the melodies have been gone through.
 */
namespace Lumora.Studio;

/// <summary>Looks for clipping, songs louder or softer than others, and melodies that the band buries.</summary>
public static class SoundCheck
{
    private const double Tolerance = 0.7;

    /// <summary>Decibels of the melody against everything else.</summary>
    private const double Buried = -7;

    public static IEnumerable<Finding> Find(Song song)
    {
        Stereo mix = Mixer.Mix(song);
        foreach (Track lead in song.Tracks.Where(it => it.IsMelodic))
        {
            // Bars in which the melody only rings on from an earlier one do not count, as Leads
            // asks for a tone written at the bar's start or later.
            double[] bars = [.. song.Timeline.Bars.Where(bar => Leads(song, lead, bar)).Select(static it => it.Beat)];
            if (bars.Length == 0)
                continue;
            Stereo alone = Mixer.Mix(song, lead.Name), band = mix.Part(0, mix.Length);
            // Adding the melody with factor -1 takes it out of the mix and leaves the band.
            band.Add(alone, -1);
            foreach (double beat in bars)
            {
                // Negative when the melody is the softer one: -20 against -12 gives -8, which is
                // under -7 and reported as 8.0 dB below.
                double distance = LoudnessOf(alone, song, beat) - LoudnessOf(band, song, beat);
                if (distance < Buried)
                    yield return Finding.At(song, beat, $"{lead.Name} is {-distance:0.0} dB below the band");
            }
        }

        Stereo finished = Master.Finish(song, mix);
        List<(string, Stereo, double)> heard = [("the song", finished, song.IsLoop ? Master.MenuLoudness : Master.SongLoudness)];
        if (song.Preview.Length > 0)
            heard.Add(("the preview", Master.Preview(song, finished), Master.MenuLoudness));
        foreach ((string name, Stereo sound, double wanted) in heard)
        {
            // Peaks up to 2 percent over the ceiling pass.
            if (TruePeak.Of(sound) > 1.02 * Master.Ceiling)
                yield return new Finding(song, null, $"{name} clips");
            double loudness = Loudness.Of(sound);
            if (Math.Abs(loudness - wanted) > Tolerance)
                yield return new Finding(song, null, $"{name} has {loudness:0.0} LUFS in place of {wanted}");
        }
    }

    /// <summary>The notes of NORMAL follow this track for most of the bar.</summary>
    private static bool Leads(Song song, Track track, Bar bar) =>
        song.Cues[1].Where(it => it.Track.IsMelodic && it.Tone.End > bar.Beat && it.Tone.Beat < bar.Beat + bar.Beats)
            .GroupBy(static it => it.Track).MaxBy(static it => it.Sum(static cue => cue.Tone.Length)) is { } longest
        && longest.Key == track && longest.Any(it => it.Tone.Written >= bar.Beat);

    private static double LoudnessOf(Stereo sound, Song song, double beat)
    {
        // The bar's length in seconds follows from its tempo: 4 beats at 120 last 2 seconds. Both
        // casts cut down to whole samples.
        Bar bar = song.Timeline.BarAt(beat);
        return Loudness.Of(sound.Part((int)(bar.Second * Stereo.Rate), (int)(bar.Beats * 60 / bar.Tempo * Stereo.Rate)));
    }
}
