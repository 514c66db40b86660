/*
 * Ties the calendars into the program: the tables to open and close, what is cleared at logout,
 * and the push for a comeback. That push only raises a flag; ComebackAttendanceAssist acts on it
 * when it is next opened, and lowers it again.
 */
namespace Lumora;

internal static partial class Features
{
    private static Feature Calendars => new()
    {
        Tables =
        [
            new(AttendanceControl.Open, AttendanceControl.Close),
            new(AttendanceConsecutiveControl.Open, AttendanceConsecutiveControl.Close),
            new(AttendanceManagementControl.Open, AttendanceManagementControl.Close),
            new(EventAttendanceControl.Open, EventAttendanceControl.Close),
            new(ComebackAttendanceControl.Open, ComebackAttendanceControl.Close),
            new(PlaytimeAttendanceControl.Open, PlaytimeAttendanceControl.Close),
        ],
        Logout = [AttendanceSystemControl.Close, EventAttendanceControl.ForgetPlayer, PlaytimeAttendanceControl.Stop],
        Pushes =
        {
            ["comebackAttendanceAvailable"] = static _ => Client.isComebackAttendance = true,
        },
    };
}
