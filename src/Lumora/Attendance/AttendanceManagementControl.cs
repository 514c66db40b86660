namespace Lumora;

/// <summary>Which calendars of presents run when.</summary>
public abstract class AttendanceManagementControl : Catalogue<short, AttendanceManagementData, AttendanceManagementControl.Data>
{
    public sealed class Data(AttendanceManagementData model) : IEntry<AttendanceManagementData, Data>
    {
        public static Data Of(AttendanceManagementData row) => new(row);

        public short Code => model.code;

        public AttendanceType Type => model.attendanceType;

        /// <summary>Null for presents that hang on the time played.</summary>
        public int? AttendanceGroup => model.attendanceGroup;

        public short? PlaytimeAttendanceCode => model.playtimeAttendanceCode;

        public string Title => LocaleControl.GetString((int)model.attendanceTitleLocale);

        public string Description => LocaleControl.GetString((int)model.attendanceDescripLocale);

        /// <summary>Says how it works.</summary>
        public Flow<bool> Explain() => Flow.Of<bool>(done => ViewControl.OpenNoticePopup(new() { title = Title,
            message = LocaleControl.GetString((int)model.description), btnOkText = LocaleControl.GetString(Ok), backBtnIsOk = true }, done));
    }

    private const int Ok = 31014001;

    /// <summary>Those that run for players of a type.</summary>
    public static Data[] GetAttendanceList(AttendanceType type) => [.. Current(TimeControl.CurrentTime).Where(it => it.Type == type)];

    /// <summary>The presents for the time played; null on days without.</summary>
    public static Data? FindPlaytimeTodayData() => GetAttendanceList(AttendanceType.PLAYTIME).FirstOrDefault();
}
