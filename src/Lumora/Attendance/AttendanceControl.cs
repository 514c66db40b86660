namespace Lumora;

/// <summary>The daily presents of all calendars. Only their codes are read yet.</summary>
public abstract class AttendanceControl : Catalogue<short, AttendanceData, AttendanceControl.Data>
{
    public sealed class Data(AttendanceData model) : IEntry<AttendanceData, Data>
    {
        public static Data Of(AttendanceData row) => new(row);

        public short Code => model.code;
    }

    /// <summary>The picture of a present.</summary>
    public static short GiftBoxCode { get; set; } = 215;
}
