namespace Lumora;

/// <summary>Where a song is in one frame.</summary>
/// <param name="Tick">Whole ticks.</param>
/// <param name="TickReal">Ticks with their fraction.</param>
/// <param name="Sec">Seconds.</param>
/// <param name="Beat01">Phase within the beat.</param>
/// <param name="Measure01">Phase within the measure.</param>
/// <param name="Measure">Measures since the start.</param>
public readonly record struct SongPosition(int Tick, double TickReal, float Sec, float Beat01, float Measure01, float Measure)
{
    public static SongPosition Of(SeqSequencer song) =>
        new(song.Tick, song.TickReal, song.Sec, song.Beat01, song.Measure01, song.Measure);
}
