namespace Lumora.Studio;

/// <summary>All that can be measured of songs and their charts.</summary>
public static class SongCheck
{
    public static IEnumerable<Finding> Find(IReadOnlyList<Song> songs) =>
        FindWritten(songs).Concat(songs.AsParallel().AsOrdered().SelectMany(SoundCheck.Find));

    /// <summary>What needs no sound, and no time.</summary>
    public static IEnumerable<Finding> FindWritten(IReadOnlyList<Song> songs) =>
        songs.SelectMany(ChartCheck.Find).Concat(songs.SelectMany(TuneCheck.Find)).Concat(TuneCheck.Compare(songs));
}
