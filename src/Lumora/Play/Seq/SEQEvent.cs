namespace Lumora;

/// <summary>One event of a chart; its id is its index among all events, which are sorted by tick.</summary>
public struct SEQEvent
{
    public int tick;
    public int duration;

    /// <summary>Channels 0 to 12 are lanes, 31 starts the song.</summary>
    public int channelId;

    public int objectId;

    /// <summary>Kind of note: 0 single, 11 or 21 start of a chain, anything else a later member.</summary>
    public int property;

    public int eventId;
    public int tickEnd;
    public float sec;
    public float secEnd;
    public int indexInChannel;
}
