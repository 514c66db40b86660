namespace Lumora;

/// <summary>The server's commands about the calendars of daily rewards.</summary>
public sealed class Attendance : ICommand<Attendance>
{
    public static NetworkHandler getAttendanceInfo(Action<NetworkHandler, AttendanceInfo?>? callback) => Call(callback);

    /// <summary>Takes what today brings.</summary>
    public static NetworkHandler checkAttendance(Action<NetworkHandler, List<RecentProvide>?>? callback) => Call(callback);
}
