namespace Lumora.Studio;

/// <summary>One bar of a song.</summary>
public readonly record struct Bar(double Beat, double Second, double Tempo, double Beats, int Key);

/// <summary>All bars of a song: what beat falls on what second.</summary>
public sealed class Timeline
{
    private readonly List<Bar> bars = [];

    public IReadOnlyList<Bar> Bars => bars;

    public double EndBeat => bars.Count > 0 ? bars[^1].Beat + bars[^1].Beats : 0;

    public void Add(int count, double tempo, double beats, int key)
    {
        for (int i = 0; i < count; i++)
            bars.Add(new Bar(EndBeat, SecondAt(EndBeat), tempo, beats, key));
    }

    public double SecondAt(double beat)
    {
        if (bars.Count == 0)
            return 0;
        Bar bar = BarAt(beat);
        return bar.Second + (beat - bar.Beat) * 60 / bar.Tempo;
    }

    public Bar BarAt(double beat) => bars[NumberAt(beat) - 1];

    /// <summary>The number of the beat's bar, counted from 1.</summary>
    public int NumberAt(double beat)
    {
        int low = 0, high = bars.Count - 1;
        while (low < high)
        {
            int middle = (low + high + 1) / 2;
            if (bars[middle].Beat <= beat + 1e-9)
                low = middle;
            else
                high = middle - 1;
        }
        return low + 1;
    }
}
