namespace Lumora;

/// <summary>Another song for a day of the league.</summary>
public sealed class ChangeMusic
{
    /// <summary>1 for the first day.</summary>
    public short day;
    public int music;
    public long score;
    public int count, changeCount;
}
