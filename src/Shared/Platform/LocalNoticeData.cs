namespace Lumora;

/// <summary>A reminder, told once on each machine.</summary>
public sealed class LocalNoticeData : IAsset
{
    /// <summary>An <see cref="AttendanceType"/>: whom it is for.</summary>
    public short notiType;
    public int titleLocale;
    public int bodyLocale;

    /// <summary>The hour at which it comes, where the player lives, so many days after the first login.</summary>
    public short triggerTime;
    public short triggerDayInterval;
}
