namespace Lumora;

/// <summary>Header of a chart.</summary>
public struct SEQInfo
{
    public int layout;

    /// <summary>The play has ended when the tick reaches it.</summary>
    public int tickLength;

    public double secLength;
    public int tickPerBeat;
    public double beatPerTick;
    public int tempoCount;
    public int objectCount;
    public int channelCount;
    public int eventCount;
    public int measureCount;
    public int beatCount;

    /// <summary>Lane layout: 107 seven lanes, 113 thirteen, anything else four.</summary>
    public int type;

    public int pathLen;
    public string path;
}
