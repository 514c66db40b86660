namespace Lumora;

/// <summary>Something that a chart's events play, by its file name.</summary>
public struct SEQObject
{
    public int property;
    public int dataLen;
    public string data;
    public int objectId;
}
