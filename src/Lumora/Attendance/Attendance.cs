namespace Lumora;

/// <summary>The server's commands about the calendars of daily rewards.</summary>
public sealed class Attendance : ICommand<Attendance>
{
    public static NetworkHandler getAttendanceInfo(Action<NetworkHandler, AttendanceInfo?>? callback) => Call(callback);

    /// <summary>Takes what today brings.</summary>
    public static NetworkHandler checkAttendance(Action<NetworkHandler, List<RecentProvide>?>? callback) => Call(callback);

    /// <summary>How far the player is in several calendars of a type.</summary>
    public static NetworkHandler getNewAndComebackAttendanceInfo(Action<NetworkHandler, List<NewAndComebackStatus>?>? callback, AttendanceType attendanceType,
        short[] attendanceGroup)
        => Call(callback, [(int)attendanceType, Json.Write(attendanceGroup)]);

    /// <summary>Tells that the player is there today.</summary>
    public static NetworkHandler checkEventAttendanceInfo(Action<NetworkHandler>? callback, short[] attendanceGroup) =>
        Call(callback, [Json.Write(attendanceGroup)]);

    public static NetworkHandler getEventAttendanceInfo(Action<NetworkHandler, NewAndComebackStatus?>? callback, AttendanceType attendanceType,
        int? attendanceGroup)
        => Call(callback, [(int)attendanceType, attendanceGroup]);

    /// <param name="callback">Gets what the day brings.</param>
    /// <param name="attendanceType">Of the calendar.</param>
    /// <param name="attendanceGroup">The calendar.</param>
    /// <param name="index">The day, from 1 on.</param>
    public static NetworkHandler newAndComebackAttendance(Action<NetworkHandler, List<RecentProvide>?>? callback, AttendanceType attendanceType,
        int? attendanceGroup, int index)
        => Call(callback, [(int)attendanceType, attendanceGroup, index]);

    /// <summary>Gets what greets somebody who has come back.</summary>
    public static NetworkHandler comebackAttendanceGetAndTake(Action<NetworkHandler, ComebackResponse?>? callback) => Call(callback);

    public static NetworkHandler getPlayTimeAttendanceInfo(Action<NetworkHandler, PlaytimeAttendance?>? callback, short playtimeAttendanceCode) =>
        Call(callback, [playtimeAttendanceCode]);

    /// <param name="callback">Gets what the step brings.</param>
    /// <param name="playtimeAttendanceCode">The presents for the time played.</param>
    /// <param name="rewardNumber">The step, from 1 on.</param>
    public static NetworkHandler playtimeAttendance(Action<NetworkHandler, List<RecentProvide>?>? callback, short playtimeAttendanceCode, short rewardNumber)
        => Call(callback, [playtimeAttendanceCode, rewardNumber]);
}
