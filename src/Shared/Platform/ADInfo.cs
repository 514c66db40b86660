namespace Lumora;

/// <summary>A free gift, which comes again after some hours.</summary>
public sealed class ADInfo
{
    /// <summary>An <see cref="ADType"/>.</summary>
    public short code;
    public bool isEnable;

    /// <summary>When the player took it last, in milliseconds since 1970; 0 for never.</summary>
    public long dateTime;
    public int coolTimeHour;
}
