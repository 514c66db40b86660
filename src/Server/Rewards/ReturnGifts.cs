namespace Lumora.Server;

/// <summary>What greets the player who has come back after a long absence: a present on each of the first days, given when the game asks.</summary>
public sealed class ReturnGifts(Call call)
{
    private readonly SpecialDays special = new(call);

    private ComebackAttendanceData Presents => call.World.Rows<ComebackAttendanceData>()[0];

    private AttendanceState.Visits Visits => call.Player.Attendance.Return.At(ServerTime.DayOf(special.Start));

    private bool IsBack => special.Type == AttendanceType.COMEBACK;

    /// <summary>Today's is still to be given.</summary>
    public bool IsOpen => IsBack && Period.Begins(Visits.Seen, call.Time.Today) && Visits.Days < Presents.rewards.Length;

    public ComebackResponse Take()
    {
        if (!IsBack)
            return new();
        List<RecentProvide> given = [];
        if (IsOpen)
        {
            Period.Turn(Visits.Seen, call.Time.Today, out _);
            Visits.Days++;
            given = [.. call.Grant($"comebackAttendance-{Visits.Days}", Presents.rewards[Visits.Days - 1])];
        }
        ComebackStatus status = new() { comebackAttendanceID = Presents.code, endAt = special.End };
        Array.Fill(status.taken, true, 0, Visits.Days);
        return new() { status = status, take = given };
    }
}
