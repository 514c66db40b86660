namespace Lumora;

/// <summary>The countdown of an item that works for a while.</summary>
public sealed class ItemFillInfo(Note.ITEM_TYPE type, int level, float seconds)
{
    public Note.ITEM_TYPE Type { get; } = type;
    public int Level { get; } = level;
    public float MaxSeconds { get; } = seconds;
    public float ShowSeconds { get; private set; } = seconds;

    public float FillAmount => ShowSeconds / MaxSeconds;
    public bool IsOver => ShowSeconds < 0f;

    /// <summary>True once the time is up.</summary>
    public bool Update(float delta)
    {
        if (IsOver)
            return true;
        ShowSeconds -= delta;
        return false;
    }
}
