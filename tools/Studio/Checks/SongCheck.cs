namespace Lumora.Studio;

/// <summary>All that can be measured of songs and their charts.</summary>
public static class SongCheck
{
    public static IEnumerable<Finding> Find(IReadOnlyList<Song> songs) =>
        FindWritten(songs).Concat(songs.AsParallel().AsOrdered().SelectMany(SoundCheck.Find));

    /// <summary>What needs no sound, and no time.</summary>
    public static IEnumerable<Finding> FindWritten(IReadOnlyList<Song> songs)
    {
        // The first steps leave their player in peace for whole phrases, and nobody plays what sounds in the menus.
        Song[] chosen = [.. songs.Where(static it => it.Cues[^1].Count > 0)];
        return chosen.SelectMany(ChartCheck.Find).Concat(songs.SelectMany(TuneCheck.Find)).Concat(TuneCheck.Compare(chosen));
    }
}
