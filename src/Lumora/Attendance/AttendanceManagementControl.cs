namespace Lumora;

/// <summary>Which calendars of presents run when. There are none yet.</summary>
public abstract class AttendanceManagementControl : Catalogue<short, AttendanceManagementData, AttendanceManagementControl.Data>
{
    public sealed class Data(AttendanceManagementData model) : IEntry<AttendanceManagementData, Data>
    {
        public static Data Of(AttendanceManagementData row) => new(row);

        public short Code => model.code;

        /// <summary>Null for presents that hang on the time played.</summary>
        public int? AttendanceGroup => null;
    }

    /// <summary>The calendar that a link opened.</summary>
    public static int OpenIndex { get; set; }
}
