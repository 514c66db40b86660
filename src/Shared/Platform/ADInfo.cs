namespace Lumora;

/// <summary>A free gift, which comes again after some hours.</summary>
public sealed class ADInfo
{
    /// <summary>An <see cref="ADType"/>.</summary>
    public short code;
    public bool isEnable;

    /// <summary>From then on the hours are counted until the next one, in milliseconds since 1970; 0 while there is one.</summary>
    public long dateTime;
    public int coolTimeHour;
}
