namespace Lumora;

/// <summary>One stretch of a chart with a steady tempo.</summary>
public struct SEQTempo
{
    public int tick;

    /// <summary>First tick of the next section, or the end of the chart.</summary>
    public int tickEnd;

    public float sec;
    public float secEnd;
    public double beatPerMinute;
    public int beatPerMeasure;
    public double measurePerBeat;
    public double measurePerTick;
    public int tickPerMeasure;
    public double beatPerSec;
    public double secPerBeat;
    public double tickPerSec;
    public double secPerTick;
    public double measurePerSec;
    public double secPerMeasure;
    public int measureStart;
    public int measureCount;
    public int tempoId;
    public double calculatedStartTick;
}
