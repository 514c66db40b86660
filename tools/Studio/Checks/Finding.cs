namespace Lumora.Studio;

/// <summary>Something that a listener or a player would complain of.</summary>
/// <param name="Bar">Counted from 1; null for the whole song.</param>
public sealed record Finding(Song Song, int? Bar, string What)
{
    public static Finding At(Song song, double beat, string what) => new(song, song.Timeline.NumberAt(beat), what);

    public override string ToString() => $"{Path.GetFileNameWithoutExtension(Song.File)}{(Bar is null ? "" : $", bar {Bar}")}: {What}";
}
