namespace Lumora;

/// <summary>The daily presents of all calendars. Only their codes are read yet.</summary>
public abstract class AttendanceControl : Catalogue<short, AttendanceData, Coded<AttendanceData>>
{
    /// <summary>The picture of a present.</summary>
    public static short GiftBoxCode { get; set; } = 215;
}
