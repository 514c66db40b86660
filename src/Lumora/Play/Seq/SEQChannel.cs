namespace Lumora;

public struct SEQChannel
{
    public int eventCount;
    public int property;
    public int channelId;

    /// <summary>Ids of the channel's events, in order.</summary>
    public int[] events;
}
